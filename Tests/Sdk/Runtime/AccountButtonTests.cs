namespace Vantora.Tests.Runtime;

using System.Numerics;
using Hollix;
using SkiaSharp;
using Vantora.FloatingButton;
using Vantora.Interop;

/// <summary>The account button as a player finds it, on a screen of 1920x1080.</summary>
public sealed class AccountButtonTests
{
    static readonly Vector2 s_docked = new(1897.5f, 540);
    static readonly Vector2 s_out = new(1807.5f, 540);

    static SceneObject Button => Scenes.FindObject(FloatingButtonUiBuilder.ButtonObjectName)!;
    static Vector2 Position => Button.Rect.ToScreen();
    static float Alpha => Button.Require<Image>().Color.A;

    static PlatformGame WithPlayer()
    {
        var game = new PlatformGame();
        game.LetIn();
        Assert.False(Button.Active, "A guest whose shop is unknown sees no button.");
        game.Sdk.SetGameAccountId("70001");
        Assert.True(Button.Active);
        return game;
    }

    [Fact]
    public void It_docks_slides_out_opens_the_account_and_goes_back()
    {
        using var game = WithPlayer();
        Assert.Equal((s_docked, 0.5f), (Position, Alpha));

        game.Tap(s_docked);
        Assert.InRange(Position.X, s_out.X + 1, s_docked.X - 1);
        game.Engine.Step(15);
        Assert.Equal((s_out, 1f), (Position, Alpha));

        game.Tap(new Vector2(400, 400));
        game.Engine.Step(15);
        Assert.Equal((s_docked, 0.5f), (Position, Alpha));

        game.Tap(s_docked);
        game.Engine.Step(15);
        game.Tap(s_out);
        game.UntilPage("guest");
        Assert.Equal(1440, game.Page!.Object.Find("page")!.Rect.Size.X);
        game.Tap(new Vector2(200, 500));
        game.Engine.Step(15);
        Assert.Equal(s_out, Position);

        // The dimmed game beside the page closes it, and nothing behind it is touched.
        game.Tap(new Vector2(1700, 200));
        game.Engine.Step(15);
        Assert.Null(game.Page);
        Assert.Equal((s_docked, 0.5f), (Position, Alpha));
    }

    [Theory]
    [InlineData(300, 700, 22.5f, 700)]
    [InlineData(900, 1000, 900, 1057.5f)]
    [InlineData(1500, 60, 1500, 22.5f)]
    public void Dragged_it_stays_under_the_finger_and_docks_at_the_nearest_edge(float x, float y, float dockedX, float dockedY)
    {
        using var game = WithPlayer();
        var grip = new Vector2(-12, 7);
        Pointer.Press(s_docked + grip);
        game.Engine.Step();
        Pointer.Move(new Vector2(x, y) + grip);
        game.Engine.Step(2);
        Assert.Equal(new Vector2(x, y), Position);

        Pointer.Release(new Vector2(x, y) + grip);
        game.Engine.Step(20);
        Assert.Equal(dockedX, Position.X, 0.1f);
        Assert.Equal(dockedY, Position.Y, 0.1f);
        Assert.Equal(0.5f, Alpha);
        Assert.Null(game.Page);
    }

    [Fact]
    public void What_it_leaves_on_its_way_to_an_edge_makes_it_slide_elsewhere_not_jump()
    {
        using var game = WithPlayer();
        JavaRuntime.Register(JavaRuntime.PlayerClassName, new DesktopPlayer(() => new SafeAreaInsets(0, 0, Position.Y > 700 ? 200 : 0, 0)));
        Pointer.Press(s_docked);
        game.Engine.Step();
        Pointer.Move(new Vector2(960, 640));
        game.Engine.Step(2);
        Pointer.Release(new Vector2(960, 640));
        game.Engine.Step(8);
        Assert.InRange(Position.Y, 700, 1000);
        game.Engine.Step(12);
        Assert.Equal(new Vector2(860, 1057.5f), Position);
    }

    [Fact]
    public void Hidden_under_a_dragging_finger_it_answers_the_next_tap_again()
    {
        using var game = WithPlayer();
        Pointer.Press(s_docked);
        game.Engine.Step();
        Pointer.Move(new Vector2(900, 700));
        game.Engine.Step();
        game.Sdk.IsFloatingActionButtonLocked = true;
        game.Engine.Step();
        Pointer.Release(new Vector2(900, 700));
        game.Engine.Step();

        game.Sdk.IsFloatingActionButtonLocked = false;
        game.Sdk.IsFloatingActionButtonVisible = true;
        game.Tap(s_docked);
        game.Engine.Step(15);
        Assert.Equal((s_out, 1f), (Position, Alpha));
    }

    [Fact]
    public void Standing_still_it_costs_no_picture()
    {
        using var game = WithPlayer();
        using var picture = SKSurface.Create(new SKImageInfo(1920, 1080));
        game.Engine.Step(5);
        Hollix.Engine.Current!.Draw(picture.Canvas);
        game.Engine.Step(60);
        Assert.False(Hollix.Engine.Current.NeedsDraw);
    }

    [Fact]
    public void It_stays_docked_when_the_window_changes()
    {
        using var game = WithPlayer();
        Screen.Resize(1280, 720);
        game.Engine.Step(3);
        Assert.Equal(new Vector2(1265, 360), Position);
    }

    [Fact]
    public void The_game_decides_whether_and_how_it_shows()
    {
        using var game = WithPlayer();
        game.Sdk.IsFloatingActionButtonLocked = true;
        Assert.False(Button.Active);
        game.Sdk.IsFloatingActionButtonLocked = false;
        Assert.False(Button.Active);
        game.Sdk.IsFloatingActionButtonVisible = true;
        Assert.True(Button.Active);

        foreach (var style in Enum.GetValues<SdkFloatingActionButtonStyle>())
        {
            game.Sdk.FloatingActionButtonStyle = style;
            Assert.Equal(style.ToString(), Button.Require<Image>().Sprite!.Name.Replace("account-button-", "").Replace("-", ""), ignoreCase: true);
        }

        game.Engine.Finish(game.Sdk.LogoutAsync());
        Assert.False(Button.Active);
    }

    [Fact]
    public void A_shake_hides_it_and_brings_it_back()
    {
        using var game = WithPlayer();
        var strength = 1f;
        SdkManager.InputCompatibility.Accelerometer = new MotionSensor(() => new Vector3(0, strength, 0));
        try
        {
            game.Engine.Step(60);
            Assert.True(Button.Active);
            foreach (var isShown in (bool[])[false, true])
            {
                strength = 3;
                game.Engine.Step(30);
                strength = 1;
                game.Engine.Step(60);
                Assert.Equal((isShown, isShown), (Button.Active, game.Sdk.IsFloatingActionButtonVisible));
            }
        }
        finally
        {
            SdkManager.InputCompatibility.Accelerometer = null;
        }
    }
}
