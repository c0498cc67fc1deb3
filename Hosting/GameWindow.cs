namespace CopperKettle.Hosting;

using Hollix;
using Hollix.Desktop;

/// <summary>The game as players see it.</summary>
public static class GameWindow
{
    /// <summary>Opens the window, and returns when the player has closed it and everything is saved.</summary>
    /// <param name="begun">Runs when the first scene stands.</param>
    /// <param name="opened">Runs when the first picture is seen.</param>
    public static void Play(GameHost host, string title, Action<DesktopWindow>? begun = null, Action? opened = null)
    {
        var pixels = FirstPicture.Read();
        Renderer.Ground = Camera.Night;
        using var window = new DesktopWindow(host.Engine, title) { MayClose = () => GameHost.IsSaved, HasToStay = GameHost.AsksToStay };
        FirstPicture.Show(pixels.GetAwaiter().GetResult(), window);
        opened?.Invoke();
        // Not earlier: beside many busy threads the window opens three times as slowly, and nothing is gained.
        host.Prepare();
        host.PrepareFirstScreen();
        App.Browser = SystemBrowser.Open;
        FrameTime.Source = SystemClock.SinceStart;
        host.Begin();
        if (Sprites.Find("app-icon") is { } icon) window.SetIcon(icon);
        if (!host.Server.IsOwn) window.StepAside();
        begun?.Invoke(window);
        window.Run();
    }
}
