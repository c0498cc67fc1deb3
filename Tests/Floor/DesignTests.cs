namespace CopperKettle.Tests.Floor;

using NSCopperKettle.Repository;
using NSExpansion;
using NSExpansion.Save;
using NSShopCustomization;
using NSShopCustomization.View;

public class DesignTests
{
    static ExpansionHolder Holder => ExpansionController.Instance.ExpansionHolder;
    static long Gold => CurrenciesController.Instance.GetValue(NSCopperKettle.Model.Gold.Id);
    static string[] Seen => [.. Scenes.All<ExpansionPrefab>().Single().Object.All<MapFloor>().Select(f => f.Tile!.Name).Where(IsDesign)];
    static bool IsDesign(string id) => ShopCustomizationRepository.Instance.GetByID(id) != null || !Sprites.Exists(id);

    static HeadlessGame Catalogue(string profile = "rich", bool walls = false)
    {
        var game = HeadlessGame.Start(profile).OpenShop();
        OpenCatalogue(game);
        if (walls) game.Tap("ShopCustomizationPanel/wallsTab");
        return game;
    }

    static void OpenCatalogue(HeadlessGame game)
    {
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/customize");
    }

    static string[] Cards(HeadlessGame game) => [.. Scenes.All<CustomizationCard>().Where(c => c.Object.Active).Select(c => c.Object.Find("nameText")!.Require<Label>().Text)];

    static void Choose(HeadlessGame game, string design)
    {
        var name = LocalizationRepository.GetText(design);
        game.Tap(Scenes.All<CustomizationCard>().Single(c => c.Object.Active && c.Object.Find("nameText")!.Require<Label>().Text == name).Object);
        game.Run(0.3);
    }

    static void Buy(HeadlessGame game)
    {
        game.Tap("ShopCustomizationEdit/price");
        game.Run(0.3);
        game.Tap("BuyQuestionWindow/price");
        game.Run(0.3);
    }

    [Fact]
    public void A_floor_is_tried_part_by_part_bought_for_one_and_kept_after_a_restart()
    {
        using var game = Catalogue();
        Choose(game, "Chequer");
        Assert.Equal(["Chequer", "Planks", "Planks", "Planks"], Seen);
        game.Tap("ShopCustomizationEdit/previous");
        Assert.Equal(["Planks", "Planks", "Planks", "Chequer"], Seen);
        game.Tap("ShopCustomizationEdit/next");
        game.Tap("ShopCustomizationEdit/next");
        Assert.Equal(["Planks", "Chequer", "Planks", "Planks"], Seen);
        Assert.All(Holder.Floors, floor => Assert.Equal("Planks", floor));

        var gold = Gold;
        Buy(game);
        Assert.Equal(gold - 600, Gold);
        Assert.Equal(["Planks", "Chequer", "Planks", "Planks"], Holder.Floors);

        // It is the player's own now: the next part costs nothing.
        game.Tap("ShopCustomizationEdit/next");
        game.Tap("ShopCustomizationEdit/confirm");
        Assert.Equal(["Planks", "Chequer", "Chequer", "Planks"], Holder.Floors);
        Assert.Equal(gold - 600, Gold);

        game.CloseAndPlayOn();
        game.OpenShop();
        ExpansionController.Instance.ClaimExpansion();
        game.Run(0.5);
        Assert.Equal(["Planks", "Chequer", "Chequer", "Planks", "Planks"], Seen);
        game.AssertNoComplaints();
    }

    [Theory]
    [InlineData("ShopCustomizationEdit/back", "ShopCustomizationPanel/content")]
    [InlineData(null, "BottomMenu")]
    public void What_is_not_confirmed_is_gone(string? wayOut, string then)
    {
        using var game = Catalogue();
        Choose(game, "Carpet");
        game.Tap("ShopCustomizationEdit/everywhere");
        Assert.All(Seen, floor => Assert.Equal("Carpet", floor));
        Assert.False(Receivers.IsOpen(Receivers.MapObjects));
        if (wayOut != null) game.Tap(wayOut);
        else UIController.Instance.ShowMainScreen();
        game.Run(0.3);
        Assert.All(Seen, floor => Assert.Equal("Planks", floor));
        Assert.True(game.IsShown(then) && Receivers.IsOpen(Receivers.MapObjects));
        Assert.False(game.IsShown("ShopCustomizationEdit/content"));
    }

    [Fact]
    public void Walls_change_all_at_once_and_stay_for_sale_while_the_money_is_missing()
    {
        using var game = Catalogue(walls: true);
        var gold = Gold;
        Assert.True(CurrenciesController.Instance.TakeWithoutQuestion(NSCopperKettle.Model.Gold.ValueOf(gold)));
        Choose(game, "Brick");
        Buy(game);
        Assert.Equal("Plaster", Holder.WallFrame);
        CurrenciesController.Instance.Put(NSCopperKettle.Model.Gold.ValueOf(1000));
        Buy(game);
        Assert.Equal("Brick", Holder.WallFrame);
        Assert.Equal(100, Gold);
        var walls = Scenes.All<ExpansionPrefab>().Single().Object.Find("walls")!.All<MapSprite>().Select(s => s.Sprite!.Name).ToHashSet();
        Assert.Superset(new HashSet<string> { "Brick", "PaperBrick", "CornerBrick" }, walls);
        Assert.DoesNotContain("Plaster", walls);
    }

    [Fact]
    public void A_floor_whose_picture_is_missing_keeps_its_name()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        Holder.ConfirmFloor(["Planks", "Winter Fair", "Planks", "Planks"]);
        ShopCustomizationController.Instance.BackCustomizationEdit();
        OpenCatalogue(game);
        Choose(game, "Flagstone");
        Buy(game);
        Assert.Equal(["Flagstone", "Winter Fair", "Planks", "Planks"], Holder.Floors);
    }

    [Fact]
    public void The_catalogue_remembers_its_tab_and_shows_rewards_only_to_their_owners()
    {
        using var game = Catalogue(walls: true);
        Assert.DoesNotContain("Sea Tiles", Cards(game));
        game.Tap("ShopCustomizationPanel/close");
        ShopCustomizationController.Instance.ShopCustomization.AddShopCustomization(ShopCustomizationRepository.Instance.GetByID("Tiled")!);
        game.Run(0.3);
        game.Tap("DesignMenu/customize");
        Assert.Contains("Sea Tiles", Cards(game));
        Assert.Contains("White Plaster", Cards(game));
    }
}
