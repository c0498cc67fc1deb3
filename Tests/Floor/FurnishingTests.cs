namespace CopperKettle.Tests.Floor;

using System.Numerics;
using NSCamera;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSInventory.View;
using NSMap;
using NSMapObject;
using NSMapObject.Save;
using NSMapObject.View;
using NSRack.Save;
using NSTownOrder.View;

/// <summary>Furnishing with the pointer, and closing the game in the middle of it.</summary>
public class FurnishingTests
{
    static ProfileData Data => Profile.Instance.ProfileData!;
    static RackInstance Rack => Data.Racks.InShop[0];
    static long Gold => CurrenciesController.Instance.GetValue(NSCopperKettle.Model.Gold.Id);
    static long Crystals => CurrenciesController.Instance.GetValue(Crystal.Id);

    static SceneObject Piece(HeadlessGame game, MapObjectInstance piece)
    {
        // Marlo's bubble may hang over it.
        foreach (var marlo in Scenes.All<MarloChibiView>().ToArray()) marlo.Object.Destroy();
        SceneObject? found = null;
        game.Until(() => (found = Scenes.All<MapObjectView>().FirstOrDefault(view => view.Instance == piece)?.Object) != null, piece.MapObjectId);
        return found!;
    }

    static MapObjectView NewPiece => Scenes.All<MapObjectView>().Single(view => !MapObjectFacade.AllMapObjectInstancesInShop.Contains(view.Instance));

    static void Carry(HeadlessGame game, SceneObject piece, Tile to)
    {
        var eye = CameraController.Instance.MainCamera;
        var way = eye.WorldToScreen(MapController.Instance.GetWorldPosition(to)) - eye.WorldToScreen(piece.Transform.Position);
        game.Drag(HeadlessGame.PlaceOf(piece), HeadlessGame.PlaceOf(piece) + way);
    }

    /// <summary>Closes the game and looks whether everything stands as it stood.</summary>
    static void PlayOn(HeadlessGame game, TimeSpan later = default)
    {
        game.CloseAndPlayOn(later);
        game.OpenShop();
        FloorBooks.CheckFloor();
        game.AssertNoComplaints();
    }

    [Fact]
    public void Furniture_shows_that_it_can_be_pressed_and_when_it_can_t()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var rack = Piece(game, Rack);
        (CursorShape, int) Seen()
        {
            game.Run(0.1);
            return (Cursor.Shape, MathF.Sign(rack.All<MapSprite>().First().Brightness));
        }
        Pointer.Move(HeadlessGame.PlaceOf(rack));
        Assert.Equal((CursorShape.Hand, 1), Seen());
        Pointer.Press(HeadlessGame.PlaceOf(rack));
        Assert.Equal((CursorShape.Hand, -1), Seen());
        Pointer.Cancel();

        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/furniture");
        game.Tap(Scenes.All<RackItem>().First(card => card.Rack.id == "Weapon Rack").Object);
        game.Run(0.5);
        Pointer.Move(HeadlessGame.PlaceOf(rack));
        Assert.Equal((CursorShape.Arrow, 0), Seen());
    }

    [Fact]
    public void What_putting_a_piece_away_costs_is_said_before()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        long Energy() => CurrenciesController.Instance.GetValue(NSCopperKettle.Model.Energy.Id);
        long Iron() => Data.Resources.GetResourceInstance("Iron")!.Count;
        game.Tap("BottomMenu/design");
        foreach (var (piece, held) in ((MapObjectInstance, Func<long>)[])[(Rack, Energy), (Data.ResourceBins.InShop[0], Iron), (Data.Trunks.InShop[0], () => 0)])
        {
            game.Tap(Piece(game, piece));
            // What is in it changes while the player thinks.
            Data.Resources.GetResourceInstance("Iron")!.Take(1);
            game.Run(0.1);
            var before = held();
            Assert.Equal(before > 0, game.IsShown("MapObjectEdit/loss"));
            if (before == 0) break;
            Assert.Equal($"Putting it away costs {before}", game.Text("MapObjectEdit/loss"));
            game.Tap("MapObjectEdit/store");
            Assert.Equal(0, held());
        }
    }

    [Fact]
    public void A_rack_is_bought_carried_turned_placed_stored_and_brought_back()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var (gold, tiles) = (Gold, MapController.Instance.ShopTileMap.Count);
        var price = Rack.Rack.GoldPrice.Value;

        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/furniture");
        game.Tap(Scenes.All<RackItem>().First(card => card.Rack.id == "Weapon Rack").Object);
        game.Run(0.5);
        Assert.True(game.IsShown("AddMapObjectInShop/content"));
        var fresh = NewPiece;
        Carry(game, fresh.Object, new Tile(3, 9));
        game.Tap("AddMapObjectInShop/flip");
        Assert.Equal(gold, Gold);
        PlayOn(game);
        Assert.Equal((1, gold, tiles), (Data.Racks.All.Count, Gold, MapController.Instance.ShopTileMap.Count));

        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/furniture");
        game.Tap(Scenes.All<RackItem>().First(card => card.Rack.id == "Weapon Rack").Object);
        game.Run(0.5);
        fresh = NewPiece;
        Carry(game, fresh.Object, new Tile(3, 9));
        game.Tap("AddMapObjectInShop/flip");
        game.Tap("AddMapObjectInShop/confirm");
        game.Run(0.5);
        PlayOn(game);
        var rack = Data.Racks.InShop[1];
        Assert.Equal((gold - price, new Tile(3, 9), true, "2x1"), (Gold, rack.OriginTile, rack.IsFlipped, rack.TileGrid.GetID()));

        game.Tap(Piece(game, rack));
        game.Tap("MapObjectSelect/edit");
        game.Tap("MapObjectEdit/store");
        game.Run(0.5);
        Assert.True(game.IsShown("DesignMenu/content"));
        PlayOn(game);
        Assert.Equal((1, 1, tiles), (Data.Racks.InShop.Count, Data.Racks.OutOfShop.Count, MapController.Instance.ShopTileMap.Count));

        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/furniture");
        game.Tap(Scenes.All<RackItem>().First(card => card.Rack.id == "Weapon Rack").Object);
        game.Run(0.7);
        game.Tap("AddMapObjectInShop/confirm");
        game.Run(0.5);
        PlayOn(game);
        Assert.Equal((2, 0, gold - price), (Data.Racks.InShop.Count, Data.Racks.OutOfShop.Count, Gold));
    }

    [Fact]
    public void A_purchase_that_is_given_up_leaves_nothing_behind()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var (gold, free) = (Gold, MapController.Instance.ShopTileMap.Tiles);
        for (var i = 0; i < 3; i++)
        {
            game.Tap("BottomMenu/design");
            game.Tap("DesignMenu/furniture");
            game.Tap(Scenes.All<RackItem>().First(card => card.Rack.id == "Weapon Rack").Object);
            game.Run(0.5);
            // Beside the trunk there is no room to turn it.
            Carry(game, NewPiece.Object, new Tile(9, 2));
            game.Tap("AddMapObjectInShop/flip");
            Assert.False(game.Object("AddMapObjectInShop/confirm").Require<Button>().Interactable);
            game.Tap("AddMapObjectInShop/cancel");
            Assert.Equal((1, gold), (Data.Racks.All.Count, Gold));
            Assert.Equal(free, MapController.Instance.ShopTileMap.Tiles);
        }
        game.AssertNoComplaints();
    }

    [Fact]
    public void A_rail_is_chosen_by_a_tap_between_its_posts()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/furniture");
        game.Tap(Scenes.All<RackItem>().First(card => card.Rack.id == "Robe Rack").Object);
        game.Run(0.5);
        game.Tap("AddMapObjectInShop/confirm");
        game.Run(0.5);
        game.Tap(Piece(game, Data.Racks.InShop[1]));
        Assert.True(game.IsShown("MapObjectSelect/content"));
    }

    [Fact]
    public void A_piece_dragged_out_of_the_window_stays_in_reach()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        game.Tap(Piece(game, Rack));
        game.Tap("MapObjectSelect/edit");
        var piece = Piece(game, Rack);
        game.Drag(HeadlessGame.PlaceOf(piece), new Vector2(-2000, 300));
        Assert.True(CameraController.Instance.InScreen(piece.Transform.Position));
        Carry(game, piece, new Tile(3, 9));
        Assert.Equal(new Tile(3, 9), MapController.Instance.GetMapTile(piece.Transform.Position));
    }

    [Fact]
    public void A_piece_in_hand_is_back_in_its_place_after_the_next_start()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var home = (Rack.OriginTile, Rack.IsFlipped);
        game.Tap(Piece(game, Rack));
        game.Tap("MapObjectSelect/edit");
        // Over the trunk, and turned.
        Carry(game, Piece(game, Rack), new Tile(9, 2));
        Assert.Equal(new Tile(9, 2), MapController.Instance.GetMapTile(Piece(game, Rack).Transform.Position));
        game.Tap("MapObjectEdit/flip");
        Assert.False(game.Object("MapObjectEdit/confirm").Require<Button>().Interactable);
        PlayOn(game);
        Assert.Equal(home, (Rack.OriginTile, Rack.IsFlipped));
    }

    [Fact]
    public void The_rush_names_the_piece_in_the_players_language()
    {
        using var game = HeadlessGame.Start("rich", language: "de").OpenShop();
        game.Tap(Piece(game, Rack));
        game.Tap("MapObjectSelect/upgrade");
        game.Tap("MapObjectUpgrade/goldPrice");
        game.Run(0.5);
        game.Tap(Sign(game));
        Assert.Equal("Waffenständer", game.Text("RushWindow/titleText"));
    }

    [Fact]
    public void Upgrades_for_crystals_and_for_gold_survive_the_end_of_the_game()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var crystals = Crystals - Rack.LevelUpCrystalCost.Value;
        game.Tap(Piece(game, Rack));
        game.Tap("MapObjectSelect/upgrade");
        game.Tap("MapObjectUpgrade/crystalPrice");
        Assert.Equal(0, Rack.Level);
        game.Tap("MapObjectUpgrade/crystalPrice");
        game.Run(0.5);
        PlayOn(game);
        Assert.Equal((1, crystals), (Rack.Level, Crystals));
        var (gold, time) = (Gold - Rack.LevelUpGoldCost.Value, (float)Rack.UpgradeTime);

        game.Tap(Piece(game, Rack));
        game.Tap("MapObjectSelect/upgrade");
        game.Tap("MapObjectUpgrade/goldPrice");
        game.Run(10);
        PlayOn(game, TimeSpan.FromSeconds(20));
        var done = Progress(game);
        Assert.InRange(done, 30 / time, 40 / time);
        // Something flies onto the rack: its countdown goes on.
        MapObjectController.Instance.Popup(Rack);
        game.Run(24);
        Assert.InRange(Progress(game) - done, 23.5 / time, 24.5 / time);
        game.Tap(Sign(game));
        game.Run(0.5);
        game.Tap("RushWindow/crystalPrice");
        game.Tap("RushWindow/crystalPrice");
        game.Run(0.5);
        Assert.Equal((1, gold), (Rack.Level, Gold));
        Assert.InRange(Crystals, 0, crystals - 1);
        crystals = Crystals;
        PlayOn(game);
        game.Tap(Piece(game, Rack));
        game.Run(0.5);
        Assert.Equal((2, gold, crystals), (Rack.Level, Gold, Crystals));
        PlayOn(game);
        Assert.Equal((2, gold, crystals), (Rack.Level, Gold, Crystals));
    }

    [Theory]
    [InlineData(-90)]
    [InlineData(1800)]
    public void A_long_upgrade_goes_on_while_the_game_is_closed(int secondsAfterItsEnd)
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        for (var i = 0; i < 4; i++) Rack.LevelUp();
        CurrenciesController.Instance.Put(Rack.LevelUpGoldCost);
        var time = (float)Rack.UpgradeTime;
        MapObjectController.Instance.StartUpgrade(Rack);
        PlayOn(game, TimeSpan.FromSeconds(time + secondsAfterItsEnd));
        var upgrade = MapObjectController.Instance.MapObjectUpgradeHolder;
        if (secondsAfterItsEnd < 0)
        {
            Assert.InRange(Progress(game), 1 - 90 / time, 1 - 85 / time);
            game.Run(80);
            Assert.False(upgrade.UpgradeReady);
            game.Run(10);
        }
        Assert.True(upgrade.UpgradeReady);
        Assert.Equal(4, Rack.Level);
        game.Tap(Piece(game, Rack));
        Assert.Equal((5, false), (Rack.Level, upgrade.UpgradeReady));
    }

    [Fact]
    public void Beside_an_upgrade_that_runs_others_rise_for_crystals_and_it_is_only_rushed()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        void Open(MapObjectInstance piece)
        {
            game.Tap(Piece(game, piece));
            game.Tap("MapObjectSelect/upgrade");
        }
        Open(Rack);
        game.Tap("MapObjectUpgrade/goldPrice");

        Open(Data.CounterHolder);
        while (game.Text("MapObjectUpgrade/nameText") != "Weapon Rack") game.Tap(game.Find<MapObjectUpgrade>().Object.All<Button>().Last().Object);
        game.Tap("MapObjectUpgrade/crystalPrice");
        Assert.True(game.IsShown("RushWindow/content"));
        game.Press(Key.Escape);
        game.Press(Key.Escape);

        Open(Data.CounterHolder);
        for (var i = 0; i < 2; i++) game.Tap("MapObjectUpgrade/crystalPrice");
        Assert.Equal((0, 1), (Rack.Level, Data.CounterHolder.Level));
        Assert.True(MapObjectController.Instance.MapObjectUpgradeHolder.IsUpgrading(Rack.GetID()));
    }

    [Fact]
    public void A_finished_upgrade_waits_while_a_new_piece_is_in_hand()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        MapObjectController.Instance.StartUpgrade(Rack);
        game.Run(Rack.UpgradeTime + 1);
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/furniture");
        game.Tap(Scenes.All<RackItem>().First(card => card.Rack.id == "Weapon Rack").Object);
        game.Run(0.5);
        Assert.False(Sign(game).Active);
        game.Tap("AddMapObjectInShop/confirm");
        game.Run(0.5);
        game.Tap(Sign(game));
        Assert.Equal((1, 2), (Rack.Level, Data.Racks.InShop.Count));
    }

    static float Progress(HeadlessGame game) => Sign(game).Find("fill")!.Require<Image>().FillAmount;
    static SceneObject Sign(HeadlessGame game) => Piece(game, Rack).All<MapObjectLevelUpView>().Single().Object.Find("sign")!;

    [Fact]
    public void The_bars_answer_Escape_and_Enter()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        game.Tap(Piece(game, Rack));
        // Who has sold with it presses it once too often.
        for (var i = 0; i < 3; i++) game.Press(Key.Enter);
        Assert.True(game.IsShown("MapObjectUpgrade/content"));
        Assert.False(MapObjectController.Instance.MapObjectUpgradeHolder.IsUpgrading(Rack.GetID()));
        game.Press(Key.Escape);
        game.Run(0.5);
        game.Tap(Piece(game, Rack));
        game.Press(Key.Escape);
        Assert.False(game.IsShown("MapObjectSelect/content"));
        game.Tap("BottomMenu/design");
        game.Tap(Piece(game, Rack));
        Carry(game, Piece(game, Rack), new Tile(3, 3));
        game.Press(Key.Enter);
        Assert.False(game.IsShown("MapObjectEdit/content"));
        Assert.Equal(new Tile(3, 3), Rack.OriginTile);
        game.Tap("BottomMenu/design");
        game.Press(Key.Escape);
        Assert.True(game.IsShown("BottomMenu/design"));
    }

    [Fact]
    public void Looking_at_a_shop_changes_nothing_that_is_saved()
    {
        static string Saved() => Json.Write(new object[] { Data.Racks, Data.Trunks, Data.ResourceBins, Data.Decorations, Data.CounterHolder, Data.MapObjectUpgradeHolder, Data.ExpansionHolder });
        using var game = HeadlessGame.Start("taught").OpenShop();
        var trunk = Data.Trunks.InShop[0];
        Assert.Equal(36, trunk.GetID().Length);
        Assert.Equal($$"""{"id":"{{trunk.GetID()}}","mapObjectId":"Trunk","originTile":{"x":10,"y":2},"flip":false,"level":0}""", Json.Write(trunk));
        var before = Saved();
        PlayOn(game);
        Assert.Equal(before, Saved());
    }

    [Fact]
    public void What_is_missing_is_said_over_the_window_and_covers_nothing_in_it()
    {
        using var game = HeadlessGame.Start("rich", width: 1280, height: 720).OpenShop();
        var wallet = CurrenciesController.Instance;
        wallet.Take(NSCopperKettle.Model.Gold.ValueOf(Gold));
        game.Tap(Scenes.All<MapObjectView>().First(view => view.Instance.PrefabId.StartsWith("Weapon Rack")).Object);
        game.Tap("MapObjectSelect/upgrade");
        game.Run(0.5);
        game.Tap("MapObjectUpgrade/goldPrice");
        game.Run(0.5);
        var (line, title) = (game.Object("InfoText/content").Rect, ((KeyWindow)Keys.TopWindow!).Title!);
        Assert.True(line.Object.Active && line.ToScreen(line.Min).Y >= title.ToScreen(title.Max).Y);
    }
}
