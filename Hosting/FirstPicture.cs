namespace CopperKettle.Hosting;

using Hollix;
using Hollix.Desktop;
using SkiaSharp;

/// <summary>
/// The shop's window, there as soon as the game's window is: a finished picture of what the loading screen draws a moment later.
/// Nothing of the engine has to run for it. To renew it, take the shot "first-picture" in 1280x720 and save it as JPEG.
/// </summary>
static class FirstPicture
{
    public static Task<SKImage> Read() => Task.Run(() =>
    {
        using var file = SKImage.FromEncodedData(Path.Combine(GameHost.ContentFolder, "Start", "first-picture.jpg"));
        return file.ToRasterImage(ensurePixelData: true);
    });

    /// <summary>It stands on the lower edge, as large as the loading screen will be.</summary>
    public static void Show(SKImage picture, DesktopWindow window)
    {
        var (width, height) = (1920 * ScreenCanvas.Scale, 1080 * ScreenCanvas.Scale);
        window.Show(picture, SKRect.Create((Screen.Width - width) / 2, Screen.Height - height, width, height));
        picture.Dispose();
    }
}
