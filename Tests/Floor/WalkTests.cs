/*
 * Tests how figures move about the shop: walking speed, free tiles, waiting at the counter, giving
 * way and leaving. Guest puts a figure on a tile, WaitAtCounter gives it an errand, and
 * MoveCounter changes the floor under way. The tests then run the game and compare the tile below
 * each figure with the map's free tiles. ShopTileMap is shared by all figures and the furniture,
 * so a change to it affects everybody's paths.
 */
namespace CopperKettle.Tests.Floor;

using System.Numerics;
using NSAddressables;
using NSCamera;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSMap;
using NSMap.View;
using NSMapCharacter.View;
using NSMapObject;

public class WalkTests
{
    static TileMap Free => MapController.Instance.ShopTileMap;
    static NSCounter.Save.CounterHolder Counter => Profile.Instance.ProfileData!.CounterHolder;
    static Tile Below(MapCharacterView walker) => MapController.Instance.GetMapTile(walker.Transform.Position);

    /// <summary>
    /// The prefab is handed over in a callback that may come after the call returns, so the game
    /// runs until the figure exists. Only then can it be set on its tile.
    /// </summary>
    static MapCharacterView Guest(HeadlessGame game, Tile at, string person = "Colette")
    {
        MapCharacterView? guest = null;
        AddressablesController.Instance.GetPrefab(person + "_Chibi", template => guest = MapView.Instance.Put(template!).Require<MapCharacterView>());
        game.Until(() => guest != null, "the figure");
        guest!.SpawnToTile(at);
        return guest;
    }

    /// <summary>What a customer does who wants to pay.</summary>
    static void WaitAtCounter(MapCharacterView guest)
    {
        // The errand is kept on the guest as well as run once, so it can be repeated when the
        // counter has moved. The check inside makes a repeat harmless for someone who already
        // stands there.
        guest.CurrentAction = () =>
        {
            if (!guest.IsNextToCounter()) guest.MoveToMapObject(Counter, null);
        };
        guest.CurrentAction();
    }

    /// <summary>
    /// The order matters: the counter is lifted while it still has its old origin, so that its old
    /// tiles become free, and put down after it has the new one. The last call tells the others
    /// about the move.
    /// </summary>
    static void MoveCounter(Tile to)
    {
        MapController.Instance.Lift(Counter);
        Counter.SetOriginTile(to);
        MapController.Instance.PutDown(Counter);
        MapObjectController.Instance.MapObjectChangedPosition(Counter);
    }

    [Fact]
    public void The_goose_makes_way_for_people()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        game.Run(1);
        var goose = Hollix.Scenes.All<Goose>().Single().Transform;
        // A Vector3 is a value, so this keeps the old position while the goose walks on.
        var place = goose.Position;
        Guest(game, MapController.Instance.GetMapTile(place));
        game.Run(2);
        // Neighbouring tiles lie a distance of 1 apart, so 0.9 means about one tile.
        Assert.True(Vector3.Distance(place, goose.Position) > 0.9f);
    }

    [Fact]
    public void What_the_goose_says_shrinks_from_near_and_is_gone_while_furniture_is_moved()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        game.Run(1);
        var goose = Hollix.Scenes.All<Goose>().Single().Object;
        var bubble = goose.First<MapCharacterBubble>()!.Transform;
        var size = bubble.LocalScale.X;
        CameraDrag.Instance.SetOrthographicSize(4);
        // The bubble shrinks with the camera's size, here to four fifths of what it was at the
        // start.
        Assert.Equal(size * 0.8f, bubble.LocalScale.X, 1e-5f);
        MapObjectController.Instance.OpenEditWindow(Profile.Instance.ProfileData!.Racks.InShop[0]);
        Assert.False(goose.Active);
        UIController.Instance.ShowMainScreen();
        Assert.True(goose.Active);
    }

    [Fact]
    public void Three_tiles_a_second_along_the_floor()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var guest = Guest(game, new Tile(0, 0));
        var arrived = 0;
        // Six tiles at three a second take two seconds: halfway after 1, still walking after 1.95,
        // arrived after 2.05. The counter also shows that the callback comes just once.
        guest.Run(guest.MoveTo(guest.FindPathToTile(new Tile(6, 0))!, () => arrived++));
        game.Run(1);
        var half = MapController.Instance.GetWorldPosition(new Tile(3, 0));
        Assert.True(Vector3.Distance(half, guest.Transform.Position) < 0.1f);
        game.Run(0.95);
        Assert.Equal(0, arrived);
        game.Run(0.1);
        Assert.Equal((1, new Tile(6, 0)), (arrived, Below(guest)));
        // The walk must end on the tile's exact position, not merely somewhere above it.
        Assert.True(Vector3.Distance(MapController.Instance.GetWorldPosition(new Tile(6, 0)), guest.Transform.Position) < 1e-5f);
    }

    [Fact]
    public void Nobody_walks_through_furniture_or_stops_where_somebody_stands()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var guests = Enumerable.Range(0, 8).Select(i => Guest(game, new Tile(i, 0))).ToArray();
        for (var round = 0; round < 6; round++)
        {
            // Counts the arrivals of this round; the loop below ends only when all eight guests
            // have reached their goals.
            var resting = 0;
            foreach (var guest in guests) guest.MoveToRandomTile([guest.GetRandomFreeTile()!], () => resting++);
            while (resting < guests.Length)
            {
                // Small steps, so that a figure can't cross a piece of furniture between two
                // checks. Guests may pass each other on the way; different tiles are asked for
                // only once they rest.
                game.Run(0.016);
                Assert.All(guests, guest => Assert.True(Free.Contains(Below(guest)), $"{Below(guest)} isn't free"));
            }
            Assert.Equal(guests.Length, guests.Select(Below).Distinct().Count());
        }
    }

    [Fact]
    public void Whoever_waits_at_the_counter_goes_after_it()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var guest = Guest(game, new Tile(0, 0));
        WaitAtCounter(guest);
        game.Run(4);
        Assert.True(guest.IsNextToCounter());
        var before = Below(guest);
        MoveCounter(new Tile(8, 8));
        game.Run(4);
        Assert.NotEqual(before, Below(guest));
        // Being on another tile isn't enough: it must be one of the tiles in front of the
        // counter's new place.
        Assert.Contains(Below(guest), guest.GetFreeTilesInFrontOfMapObject(Counter));
    }

    [Fact]
    public void Who_stands_where_furniture_lands_steps_aside_and_who_is_shut_in_leaves()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var guest = Guest(game, new Tile(8, 8));
        MoveCounter(new Tile(8, 7));
        var done = false;
        guest.SpawnToFreeTile(() => done = true);
        // The callback has to come within the call, since no time is run before this check.
        Assert.True(done && Free.Contains(Below(guest)));
        // Without free tiles there is no way to the counter. The callback given next would set
        // done to false, so done staying true shows that the guest left without reporting an
        // arrival.
        Free.Clear();
        guest.MoveToMapObject(Counter, () => done = false);
        game.Until(() => !guest.IsAlive, "the guest to leave");
        Assert.True(done);
    }

    [Fact]
    public void A_new_start_frees_the_tiles_of_those_who_waited()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        foreach (var x in (int[])[0, 1, 2]) WaitAtCounter(Guest(game, new Tile(x, 0)));
        game.Run(5);
        GameController.Instance.RestartGame();
        game.OpenShop();
        var guest = Guest(game, new Tile(0, 0));
        var around = guest.GetFreeTilesAroundTileGrid(Counter.TileGrid).Count;
        // The ring around the counter with its four corners: a grid of 3 by 2 has 2 * 5 + 4 = 14
        // tiles. A tile still held for someone from before the restart would be missing from the
        // count.
        Assert.Equal(2 * (Counter.TileGrid.Width + Counter.TileGrid.Height) + 4, around);
        Assert.True(guest.SpawnNextToCounter());
    }

    [Fact]
    public void The_way_out_leads_through_a_door_and_along_the_street()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var guest = Guest(game, new Tile(6, 6));
        guest.CharacterName = "Colette";
        var steps = new List<Tile>();
        // Notes the last tile at the moment the guest is removed, because afterwards there is no
        // figure to ask.
        guest.OnDestroyAction = () => steps.Add(Below(guest));
        guest.ExitShop();
        var doors = MapView.Instance.ActiveShopPaths.Select(path => path.ShopEntrance).ToArray();
        game.Until(() => doors.Contains(Below(guest)), "the door");
        game.Until(() => !guest.IsAlive, "the end of the street");
        // Paths are stored from the street inwards, so someone leaving ends on the first tile of
        // one of them.
        Assert.Contains(steps[0], MapView.Instance.ShopPaths.Select(path => path.PathToShop[0]));
    }

    [Fact]
    public void People_make_room_for_whoever_furnishes_the_shop()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        var guest = Guest(game, new Tile(6, 6));
        game.Run(0.1);
        // The drawn figure is what gets hidden, so it is looked up while it is still active.
        var figure = guest.Object.First<Figure>()!;
        Assert.True(figure.Object.Active);
        UIController.Instance.OpenDesignMenu();
        Assert.False(figure.Object.Active);
        Assert.False(guest.CharacterBubble.Object.Active);
    }
}
