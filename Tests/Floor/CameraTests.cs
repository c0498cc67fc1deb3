namespace CopperKettle.Tests.Floor;

using System.Numerics;
using NSCamera;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSCounter;
using NSExpansion;
using NSMap;
using NSQuillet;
using NSShopCustomization;

public class CameraTests
{
    static Camera Eye => CameraController.Instance.MainCamera;
    static Vector2 Middle => Screen.Size / 2;
    static Vector2 Place => new(Eye.Transform.Position.X, Eye.Transform.Position.Y);

    static HeadlessGame Shop(float size = 4)
    {
        var game = HeadlessGame.Start("taught").OpenShop();
        CameraDrag.Instance.SetOrthographicSize(size);
        return game;
    }

    static void Near(Vector2 wanted, Vector2 seen, float error = 0.02f) =>
        Assert.True(Vector2.Distance(wanted, seen) < error, $"{wanted} wanted, {seen} seen");

    [Fact]
    public void A_place_at_the_edge_comes_as_near_as_the_edge_lets_it()
    {
        using var game = Shop();
        // The floor is 8.49 high, with 4 around it; of that 8 are seen.
        CameraController.Instance.FocusToScreenInstant(new Tile(0, 0));
        Near(Vector2.Zero, Place);
        CameraController.Instance.FocusToScreen(new Tile(8, 4));
        game.Run(0.25);
        Assert.InRange(Place.X, 1, 2);
        game.Run(0.3);
        var there = MapController.Instance.GetWorldPosition(new Tile(8, 4));
        Near(new Vector2(there.X, there.Y), Place);
        Assert.True(CameraController.Instance.InScreen(there));
        Assert.False(CameraController.Instance.InScreen(there + new Vector3(0, 4, 0)));
    }

    [Fact]
    public void The_floor_follows_the_finger_glides_on_and_stays_in_sight()
    {
        using var game = Shop();
        CameraController.Instance.FocusToScreenInstant(new Tile(6, 6));
        var held = Eye.ScreenToWorld(Middle);
        Pointer.Press(Middle);
        game.Run(0.02);
        for (var i = 1; i <= 10; i++)
        {
            Pointer.Move(Middle + new Vector2(12 * i, 0));
            game.Run(0.016);
        }
        Near(new Vector2(held.X, held.Y), new Vector2(Eye.ScreenToWorld(Middle + new Vector2(120, 0)).X, held.Y));
        var atRelease = Place.X;
        Pointer.Release(Middle + new Vector2(120, 0));
        game.Run(2);
        Assert.InRange(Place.X, atRelease - 3, atRelease - 0.3f);
        var still = Place;
        game.Run(0.5);
        Assert.Equal(still, Place);

        game.Drag(Middle, Middle + new Vector2(900, 0), steps: 3);
        game.Drag(Middle, Middle + new Vector2(900, 0), steps: 3);
        game.Run(2);
        Near(new Vector2(-8.485f - 4 + 4 * Eye.Aspect, Place.Y), Place);
    }

    [Fact]
    public void The_wheel_zooms_to_the_pointer_and_stops_at_the_limits()
    {
        using var game = Shop(size: 6);
        var pixel = Middle + new Vector2(200, 100);
        var under = Eye.ScreenToWorld(pixel);
        void Turn(float notches)
        {
            Pointer.Move(pixel);
            Pointer.Scroll(pixel, new Vector2(0, notches));
            game.Run(1);
        }
        Turn(1);
        Assert.Equal(5.5f, Eye.Size, 0.001f);
        Near(new Vector2(under.X, under.Y), new Vector2(Eye.ScreenToWorld(pixel).X, Eye.ScreenToWorld(pixel).Y));
        Turn(20);
        Assert.Equal(3.5f, Eye.Size);
        Turn(-1);
        Assert.Equal(4, Eye.Size, 0.001f);
        Turn(-40);
        Assert.Equal(10, Eye.Size);
        Near(new Vector2(0, 4.243f), Place);
    }

    [Fact]
    public void Two_fingers_zoom_and_never_move_the_map()
    {
        using var game = Shop(size: 6);
        CameraController.Instance.FocusToScreenInstant(new Tile(6, 6));
        var before = Place;
        var reach = new Vector2(200, 0);
        Pointer.Press(Middle - reach, finger: 1);
        Pointer.Press(Middle + reach, finger: 2);
        game.Run(0.02);
        for (var i = 1; i <= 10; i++)
        {
            Pointer.Move(Middle - reach - new Vector2(5 * i, 0), finger: 1);
            Pointer.Move(Middle + reach + new Vector2(5 * i, 0), finger: 2);
            game.Run(0.016);
        }
        // 100 pixels further apart.
        Assert.Equal(5.5f, Eye.Size, 0.01f);
        Near(before, Place);
    }

    [Fact]
    public void Keys_move_the_view_while_no_window_is_open()
    {
        using var game = Shop();
        CameraController.Instance.FocusToScreenInstant(new Tile(6, 6));
        var before = Place;
        Keys.Press(Key.D);
        Keys.Press(Key.Up);
        game.Run(0.3);
        Keys.Release(Key.D);
        Keys.Release(Key.Up);
        game.Run(0.5);
        Assert.True(Place.X > before.X + 0.5f && Place.Y > before.Y + 0.5f);
        UIController.Instance.OpenInfoTextWindow("Energy", "Tip5");
        game.Run(0.5);
        before = Place;
        Keys.Press(Key.A);
        game.Run(0.3);
        Assert.Equal(before, Place);
    }

    [Fact]
    public void The_map_is_dark_during_a_story_and_the_first_one_ends_at_the_counter()
    {
        using var game = Shop();
        CameraController.Instance.FocusToScreenInstant(new Tile(11, 0));
        QuilletController.Instance.NotifyAll("OnStoryStarted", "00_tut");
        game.Run(0.6);
        Assert.Null(Camera.Main);
        QuilletController.Instance.NotifyAll("OnStoryCompleted", "00_tut");
        game.Run(1);
        Assert.Equal((Eye, 7f), (Camera.Main, Eye.Size));
        Assert.InRange(Place.X, -0.1f, 0.1f);
        Assert.InRange(Place.Y, 3.5f, 4.3f);
    }

    [Fact]
    public void A_map_that_is_switched_off_stays_where_it_is()
    {
        using var game = Shop();
        CameraController.Instance.FocusToScreenInstant(new Tile(6, 6));
        var before = (Place, Eye.Size);
        MapController.Instance.DisableMapInput();
        game.Drag(Middle, Middle + new Vector2(200, 0));
        Pointer.Scroll(Middle, new Vector2(0, 2));
        game.Run(0.5);
        Assert.Equal(before, (Place, Eye.Size));
        MapController.Instance.EnableMapInput();
        game.Drag(Middle, Middle + new Vector2(200, 0));
        Assert.NotEqual(before, (Place, Eye.Size));
    }

    [Fact]
    public void A_plot_comes_into_view_when_it_is_bought_and_nothing_jumps_when_the_room_grows()
    {
        using var game = Shop();
        CurrenciesController.Instance.Put(NSCopperKettle.Model.Gold.ValueOf(10_000));
        CameraController.Instance.FocusToScreenInstant(new Tile(0, 6));
        var before = Place;
        var plot = ExpansionController.Instance.ExpansionHolder.NextExpansion!;
        ExpansionController.Instance.BuyExpansion(plot.GoldCost);
        game.Run(0.02);
        Assert.InRange(Vector2.Distance(before, Place), 0, 0.5f);
        game.Run(1);
        Assert.True(IsBetweenBars(plot.TileGrid.Middle));
        before = Place;
        game.Drag(Middle, Middle + new Vector2(20, 0));
        Assert.InRange(Vector2.Distance(before, Place), 0, 0.5f);
    }

    [Fact]
    public void Whoever_makes_the_shop_bigger_still_sees_its_doors()
    {
        using var game = HeadlessGame.Start("rich", width: 1280, height: 720).OpenShop();
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/expandButton");
        game.Run(1);
        game.Tap("ExpansionBuy/crystalPrice");
        game.Tap("ExpansionBuy/crystalPrice");
        game.Run(2);
        game.Tap("ExpansionComplete/close");
        game.Run(1);
        Assert.All(CornersOf(new TileGrid(16, 12, new Tile(0, 0))), corner => Assert.True(IsBetweenBars(corner), $"{corner}"));

        // Where it gets too large to be seen whole, those who wait at the counter are.
        while (!ExpansionController.Instance.ExpansionHolder.IsMaxExpansion)
        {
            ExpansionController.Instance.ClaimExpansion();
            game.Run(2);
            game.Tap("ExpansionComplete/close");
            game.Run(1);
            var queue = CounterController.Instance.Queue;
            Assert.All(CornersOf(new TileGrid(queue.Width - 2, queue.Height - 2, queue.X + 1, queue.Y + 1)), corner => Assert.True(IsBetweenBars(corner), $"{corner}"));
        }
    }

    [Fact]
    public void Beside_the_panel_of_a_plot_the_map_neither_slips_nor_jumps()
    {
        using var game = Shop();
        ExpansionController.Instance.ShowExpansionPanel();
        game.Run(0.7);
        var pixel = Middle + new Vector2(300, 0);
        var under = Eye.ScreenToWorld(pixel);
        game.Turn(pixel, -1);
        game.Run(1);
        Near(pixel, Eye.WorldToScreen(under), 1);

        ExpansionController.Instance.CloseExpansionPanel();
        CameraController.Instance.FocusToScreenInstant(new Tile(3, 6));
        ExpansionController.Instance.ShowExpansionPanel();
        game.Run(0.2);
        var before = Place;
        ExpansionController.Instance.CloseExpansionPanel();
        game.Run(0.02);
        Near(before, Place, 0.3f);
    }

    [Fact]
    public void In_a_large_shop_the_part_whose_floor_is_tried_comes_into_view()
    {
        using var game = Shop();
        while (!ExpansionController.Instance.ExpansionHolder.IsMaxExpansion) ExpansionController.Instance.ClaimExpansion();
        game.Run(2);
        game.CloseWindows();
        ShopCustomizationController.Instance.TryBuyShopCustomization(ShopCustomizationRepository.Instance.GetByID("Chequer")!);
        foreach (var part in ExpansionController.Instance.ExpansionHolder.Floors)
        {
            game.Run(0.7);
            var tried = Scenes.All<MapFloor>().Single(floor => floor.Object.Active && floor.Tile?.Name == "Chequer");
            Assert.True(IsBetweenBars(tried.Transform.LocalPosition + new Vector3(tried.Tiles / 2, 0)));
            ShopCustomizationController.Instance.NextCustomizationEdit();
        }
    }

    static bool IsBetweenBars(Vector3 place)
    {
        var seen = Eye.WorldToScreen(MapController.Instance.GetWorldPosition(place));
        return seen == Vector2.Clamp(seen, Bars.Lower, Screen.Size - Bars.Upper);
    }

    static Vector3[] CornersOf(TileGrid grid) =>
        [new(grid.X, grid.Y, 0), new(grid.X + grid.Width, grid.Y, 0), new(grid.X, grid.Y + grid.Height, 0), new(grid.X + grid.Width, grid.Y + grid.Height, 0)];

    [Theory]
    [InlineData(1280, 720, 4)]
    [InlineData(1024, 768, 1)]
    [InlineData(2560, 1080, 4)]
    public void The_shop_opens_between_the_bars_and_no_corner_stays_below_them(int width, int height, int lastWhole)
    {
        using var game = HeadlessGame.Start("taught", width: width, height: height).OpenShop();
        for (var size = 0; ; size++)
        {
            var counter = Profile.Instance.ProfileData!.CounterHolder.TileGrid;
            Assert.All(CornersOf(counter), corner => Assert.True(IsBetweenBars(corner), $"The counter of shop {size}"));
            var room = size == 0 ? new TileGrid(12, 12, new Tile(0, 0)) : new TileGrid(12 + 4 * ((size + 1) / 2), 12 + 4 * (size / 2), new Tile(0, 0));
            Assert.Equal(size <= lastWhole, CornersOf(room).All(IsBetweenBars));
            foreach (var zoom in (float[])[10, 6])
                foreach (var corner in CornersOf(room))
                {
                    CameraDrag.Instance.SetOrthographicSize(zoom);
                    CameraDrag.Instance.FocusToScreenInstant(MapController.Instance.GetWorldPosition(corner));
                    Assert.True(IsBetweenBars(corner), $"{corner} of shop {size} at {zoom}");
                }
            if (ExpansionController.Instance.ExpansionHolder.IsMaxExpansion) break;
            ExpansionController.Instance.ClaimExpansion();
            game.Run(2);
            game.CloseWindows();
            game.CloseAndPlayOn();
            game.OpenShop();
        }
    }
}
