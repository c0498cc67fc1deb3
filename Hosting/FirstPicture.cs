namespace CopperKettle.Hosting;

using System.Numerics;
using Hollix;

/// <summary>
/// The shop's window, there as soon as the game's window is: a finished picture of what the loading screen draws a moment later.
/// To renew it, take the shot "first-picture" in 1280x720 and save it as JPEG.
/// </summary>
sealed class FirstPicture : IDisposable
{
    readonly SceneObject picture = new("First picture", rect: true);

    public FirstPicture(Texture pixels)
    {
        picture.Add<ScreenCanvas>().Order = int.MinValue;
        var image = new SceneObject("image", picture, rect: true);
        image.Rect.AnchorMin = image.Rect.AnchorMax = image.Rect.Pivot = new Vector2(0.5f, 0);
        image.Rect.SizeDelta = new Vector2(1920, 1080);
        image.Add<RawImage>().Texture = pixels;
        Scenes.Persistent.Add(picture);
    }

    public static Task<Texture> Read() => Task.Run(() =>
        Texture.Decode("first picture", File.ReadAllBytes(Path.Combine(GameHost.ContentFolder, "Start", "first-picture.jpg"))));

    public void Dispose() => picture.Destroy();
}
