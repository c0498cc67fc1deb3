namespace CopperKettle.Tests.Interface;

using System.Numerics;
using NSMapObject.View;
using NSTutorial;
using NSVantora;
using Vantora;
using Vantora.Pages;

public class AccountButtonTests
{
    const string Round = "WebViewButtonCanvas/WebViewButton";

    [Fact]
    public void It_is_away_until_the_first_hour_is_over()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        Assert.False(game.IsShown(Round));
        game.CloseAndPlayOn();
        game.OpenShop();
        game.SkipStory();
        Assert.False(game.IsShown(Round));
        TutorialController.Instance.FinishTutorial();
        game.Until(() => game.IsShown(Round), "the account button");
    }

    /// <summary>It covers no furniture to begin with, and wherever it is dropped, every menu of the shop stays free.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 768)]
    [InlineData(960, 1040)]
    [InlineData(2560, 1080)]
    public void It_docks_beside_the_bars(int width, int height)
    {
        using var game = HeadlessGame.Start("rich", width: width, height: height).OpenShop();
        game.CloseWindows();
        var button = game.Object(Round);
        Assert.InRange(HeadlessGame.PlaceOf(button).X, width * 0.97f, width);
        foreach (var piece in Scenes.All<MapObjectView>()) Assert.NotEqual(button, game.CoverOf(piece.Object));
        foreach (var place in (Vector2[])[new(0.2f, 0), new(0.5f, 0), new(0.9f, 0), new(0, 0.3f), new(0, 0.7f), new(0.1f, 1), new(0.8f, 1), new(1, 0.6f), new(1, 0.7f), new(1, 0.8f), new(1, 0.4f)])
        {
            game.Drag(HeadlessGame.PlaceOf(button), place * Screen.Size);
            game.Run(0.5);
            foreach (var menu in (string[])["BottomMenu", "PlayColumn", "StoreColumn", "TopMenu", "GoldView"])
                Assert.False(Overlaps(button.Rect, game.Object(menu).Rect), $"Dropped at {place} it lies over {menu}.");
        }
    }

    /// <summary>Linked there to buy something, which is the way in which most guests come to it.</summary>
    [Fact]
    public void An_account_linked_in_the_store_leaves_the_prices_free()
    {
        using var game = HeadlessGame.Start(Profiles.Make("taught") with { Name = "" }).OpenShop();
        game.CloseWindows();
        game.Until(() => game.IsShown(Round), "the account button");
        game.Tap("StoreColumn/store");
        game.Run(1);
        NSServer.Server.Instance.BindVantoraAccount();
        game.Until(() => Scenes.Find<PageView>()?.Name == "guest", "the page");
        var page = game.Find<PageView>();
        page.Type("name", "Golden Ladle");
        page.Type("password", "sesame seeds");
        page.Press("bind");
        game.Until(() => VantoraController.GetOrCreate().User is { Guest: false } && Web.Running == 0, "the member");
        game.Run(0.2);
        Assert.Contains("Your account is linked", game.Text());
        Assert.False(game.IsShown(Round));
        game.CloseWindows();
        game.Until(() => game.IsShown(Round), "the account button");
    }

    /// <summary>On devices that feel it.</summary>
    [Fact]
    public void A_shake_puts_it_away_and_tells_developers_how_it_felt()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var (told, strength) = (new List<string>(), 3);
        Log.Written += line =>
        {
            if (line.Text.Contains("Shake")) told.Add(line.Text);
        };
        (SdkManager.InputCompatibility.Accelerometer, App.IsDevelopment) = (new MotionSensor(() => new Vector3(0, -strength, 0)), true);
        try
        {
            Assert.True(game.IsShown(Round));
            game.Run(0.5);
            strength = 1;
            game.Run(5);
            Assert.False(game.IsShown(Round));
            Assert.Equal("[VANTORA SDK] Shake detected → logging acceleration for 3.0s", told[0]);
            Assert.StartsWith("[VANTORA SDK] Shake accel=(0.0000,-29.4200,0.0000) |a|=29.4200 t=", told[1]);
            Assert.InRange(told.Count, 12, 14);
        }
        finally
        {
            (SdkManager.InputCompatibility.Accelerometer, App.IsDevelopment) = (null, false);
        }
    }

    static bool Overlaps(RectTransform a, RectTransform b)
    {
        var ((min, max), (otherMin, otherMax)) = (Corners(a), Corners(b));
        return min.X < otherMax.X && otherMin.X < max.X && min.Y < otherMax.Y && otherMin.Y < max.Y;
    }

    static (Vector2 Min, Vector2 Max) Corners(RectTransform rect) => (rect.ToScreen(rect.Min), rect.ToScreen(rect.Max));
}
