namespace Hollix;

using System.Numerics;
using SkiaSharp;

/// <summary>A picture of something that was just hidden, on its way out.</summary>
sealed class Afterimage : Graphic
{
    static readonly List<SceneObject> shown = [];

    SceneObject of = null!;
    SKPicture behind = null!, moving = null!;
    /// <summary>The same as pixels, as soon as they are there.</summary>
    Task<SKImage>? behindPixels, movingPixels;
    Vector2 middle, offset;
    float scaleTo, gone;

    /// <summary>All that are seen now.</summary>
    public static IReadOnlyList<SceneObject> Shown => shown;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        shown.Add(Object);
    }

    protected override void WhenDisabled()
    {
        shown.Remove(Object);
        base.WhenDisabled();
    }

    public static bool IsOf(SceneObject hidden) => hidden.Parent?.Children.Any(c => c.Get<Afterimage>()?.of == hidden) == true;

    public static void Leave(SceneObject hidden, SceneObject stage, Entrance by)
    {
        var image = new Afterimage
        {
            of = hidden,
            CatchesPointer = false,
            scaleTo = by.ScaleTo,
            behind = Renderer.Picture(hidden, by.Object),
            moving = Renderer.Picture(by.Object),
            middle = by.Rect.Middle(),
            offset = by.Offset * ScreenCanvas.Scale,
        };
        if (Renderer.PaintsBeside) (image.behindPixels, image.movingPixels) = (Paint(image.behind), Paint(image.moving));
        var place = new SceneObject("leaving", stage, rect: true);
        place.Add<LayoutElement>().Ignored = true;
        place.Add(image);
        place.SiblingIndex = hidden.SiblingIndex + 1;
        Tween.Float(image, 0, 1, by.LeaveSeconds, image.Show).Ease(Ease.InQuad).OnEnd(place.Destroy);
    }

    static Task<SKImage> Paint(SKPicture picture)
    {
        var (width, height) = (Screen.Width, Screen.Height);
        return Task.Run(() => Pixels.Paint(width, height, canvas => canvas.DrawPicture(picture)));
    }

    static void Draw(SKCanvas canvas, SKPicture picture, Task<SKImage>? pixels)
    {
        if (pixels is { IsCompletedSuccessfully: true }) canvas.DrawImage(pixels.Result, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
        else canvas.DrawPicture(picture);
    }

    void Show(float part)
    {
        gone = part;
        Changed();
    }

    public override bool Hit(Vector2 local) => false;

    protected internal override void Draw(Painter painter)
    {
        var canvas = painter.Canvas;
        using var faded = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * painter.Opacity * (1 - gone))) };
        canvas.Save();
        canvas.SetMatrix(SKMatrix.Identity);
        canvas.SaveLayer(faded);
        Draw(canvas, behind, behindPixels);
        var scale = 1 + (scaleTo - 1) * gone;
        canvas.Translate(offset.X * gone, -offset.Y * gone);
        canvas.Scale(scale, scale, middle.X, Screen.Height - middle.Y);
        Draw(canvas, moving, movingPixels);
        canvas.Restore();
        canvas.Restore();
    }

    protected override void WhenDestroyed()
    {
        Forget(behind, behindPixels);
        Forget(moving, movingPixels);
    }

    static void Forget(SKPicture picture, Task<SKImage>? pixels)
    {
        if (pixels == null) picture.Dispose();
        else pixels.ContinueWith(made =>
        {
            picture.Dispose();
            if (made.IsCompletedSuccessfully) made.Result.Dispose();
        });
    }
}
