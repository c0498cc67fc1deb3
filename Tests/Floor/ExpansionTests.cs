namespace CopperKettle.Tests.Floor;

using NSAddressables;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSExpansion;
using NSExpansion.Save;
using NSMap;
using NSShopCustomization.View;

public class ExpansionTests
{
    static ExpansionHolder Holder => ExpansionController.Instance.ExpansionHolder;
    static long Gold => CurrenciesController.Instance.GetValue(NSCopperKettle.Model.Gold.Id);
    static long Crystals => CurrenciesController.Instance.GetValue(Crystal.Id);
    static bool IsFloor(int x, int y) => MapController.Instance.ShopTileMap.Contains(new Tile(x, y));

    static HeadlessGame Panel(string profile = "rich")
    {
        var game = HeadlessGame.Start(profile).OpenShop();
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/expandButton");
        return game;
    }

    [Fact]
    public void A_piece_of_floor_is_paid_built_over_a_restart_finished_for_crystals_and_claimed_once()
    {
        using var game = Panel();
        Assert.Equal("8", game.Text("ExpansionBuy/value1Text"));
        Assert.Equal("10 (+2)", game.Text("ExpansionBuy/value2Text"));
        var (gold, crystals, time) = (Gold - Holder.NextExpansion!.goldCost, Crystals, Holder.NextExpansion.completionTime);
        game.Tap("ExpansionBuy/goldPrice");
        Assert.Equal(gold, Gold);
        Assert.False(game.IsShown("ExpansionBuy/content"));
        Assert.True(game.IsShown("ExpansionSign"));
        game.Run(30);

        game.CloseAndPlayOn(TimeSpan.FromSeconds(20));
        game.OpenShop();
        Assert.InRange(Holder.ExpansionTimer!.Remaining.TotalSeconds, time - 70, time - 50);
        Assert.False(IsFloor(12, 0));
        game.Tap("ExpansionSign");
        game.Run(0.5);
        game.Tap("RushWindow/crystalPrice");
        game.Tap("RushWindow/crystalPrice");
        game.Run(0.5);
        Assert.InRange(Crystals, crystals - 20, crystals - 1);
        Assert.Equal("Ready", game.Text("ExpansionSign/timerText"));
        Assert.Equal(0, Holder.ExpansionCount);

        var place = HeadlessGame.PlaceOf(game.Object("ExpansionSign"));
        game.TapAt(place);
        game.TapAt(place);
        game.Run(1.5);
        Assert.Equal(1, Holder.ExpansionCount);
        Assert.True(IsFloor(12, 0) && IsFloor(15, 11));
        Assert.False(Holder.Upgrading || Holder.UpgradeReady || game.IsShown("ExpansionSign"));
        game.Tap("ExpansionComplete/close");
        game.Run(0.3);
        Assert.False(game.IsShown("ExpansionComplete/content"));
        game.AssertNoComplaints();
    }

    [Fact]
    public void What_was_built_while_the_game_was_closed_waits_for_the_player()
    {
        using var game = Panel();
        game.Tap("ExpansionBuy/goldPrice");
        game.CloseAndPlayOn(TimeSpan.FromHours(1));
        game.OpenShop();
        Assert.Equal("Ready", game.Text("ExpansionSign/timerText"));
        game.Tap("BottomMenu/design");
        Assert.False(game.IsShown("DesignMenu/expandButton"));
        game.Tap("ExpansionSign");
        Assert.Equal(1, Holder.ExpansionCount);
        game.Run(1.5);
        game.Tap("ExpansionComplete/close");
        Assert.Equal("4/10 pieces", game.Text("DesignMenu/ExpansionCapacityView"));
        Assert.True(game.IsShown("DesignMenu/expandButton"));
    }

    [Fact]
    public void Crystals_build_at_once_whatever_the_level_and_only_on_the_second_tap()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        CurrenciesController.Instance.Put(Crystal.ValueOf(100));
        CurrenciesController.Instance.Put(NSCopperKettle.Model.Gold.ValueOf(10_000));
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/expandButton");
        Assert.True(game.IsShown("ExpansionBuy/levelRequired"));
        game.Tap("ExpansionBuy/goldPrice");
        Assert.False(Holder.Upgrading);
        game.Tap("ExpansionBuy/crystalPrice");
        Assert.Equal(0, Holder.ExpansionCount);
        game.Tap("ExpansionBuy/crystalPrice");
        Assert.Equal(1, Holder.ExpansionCount);
        Assert.False(Holder.Upgrading);
    }

    [Fact]
    public void A_look_that_comes_late_does_not_replace_a_newer_one()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        AddressablesController.Instance.Preload("Expansion2");
        game.Run(0.2);
        ExpansionController.Instance.ClaimExpansion();
        ExpansionController.Instance.ClaimExpansion();
        game.Run(0.5);
        Assert.Equal("Expansion2", Assert.Single(Scenes.All<ExpansionPrefab>()).Object.Name);
    }

    [Fact]
    public void The_wall_moves_out_in_view_when_the_shop_grows()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        game.Run(0.5);
        ExpansionController.Instance.ClaimExpansion();
        game.Until(() => Holder.ExpansionCount == 1 && Scenes.All<ExpansionPrefab>().Single().Object.Name == "Expansion1", "the larger shop");
        var walls = Scenes.All<ExpansionPrefab>().Single().Object.Find("walls")!;
        float Missing() => walls.Children.Sum(wall => wall.Name is "back" or "side" ? wall.Transform.LocalPosition.Length() : 0);
        var before = Missing();
        game.Run(0.4);
        Assert.InRange(Missing(), 0.1f, before);
        game.Run(0.6);
        Assert.Equal(0, Missing());
        Assert.All(walls.Children.SelectMany(wall => wall.Children), piece => Assert.True(piece.ActiveSelf));
    }

    [Fact]
    public void The_plot_for_sale_is_seen_beside_the_panel()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        ExpansionController.Instance.ClaimExpansion();
        game.Run(1.5);
        game.Tap("ExpansionComplete/close");
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/expandButton");
        game.Run(1);
        foreach (var corner in (Tile[])[new(0, 12), new(0, 15), new(15, 15)])
            Assert.InRange(Camera.Main!.WorldToScreen(MapController.Instance.GetWorldPosition(corner)).X, 584, 1920);
        game.Tap("ExpansionBuy/close");
        game.Run(2);
        Assert.False(Scenes.All<NSExpansion.View.ExpansionPlot>().Any());

        // Whoever goes on arranging has the whole shop before her.
        game.Tap("DesignMenu/expandButton");
        game.Tap(Scenes.All<NSMapObject.View.MapObjectView>().First(piece => piece.Instance.MapObjectId == "Weapon Rack").Object);
        Assert.True(game.IsShown("MapObjectEdit/content"));
        Assert.False(game.IsShown("ExpansionBuy/content"));
    }

    [Fact]
    public void The_last_piece_is_the_last()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        for (var i = 0; i < 10; i++) ExpansionController.Instance.ClaimExpansion();
        game.Run(0.5);
        Assert.Equal(6, Holder.ExpansionCount);
        Assert.True(Holder.IsMaxExpansion && IsFloor(23, 23));
        game.AssertNoComplaints();
    }
}
