namespace Hollix;

using SkiaSharp;

/// <summary>What an object with all below it looked like once. Its pixels are painted when they are shown first.</summary>
sealed class Imprint : IDisposable
{
    readonly SKPicture picture;
    SKImage? image;

    /// <param name="shown">It may just have been hidden.</param>
    public Imprint(SceneObject shown, params ReadOnlySpan<SceneObject> without)
    {
        picture = Renderer.Picture(shown, out var hidesAll, without);
        (Place, HidesAll) = (SKRectI.Round(picture.CullRect), hidesAll);
    }

    /// <summary>Where on the screen it was; empty when nobody saw it.</summary>
    public SKRectI Place { get; }
    /// <summary>Nothing behind it could be seen.</summary>
    public bool HidesAll { get; }

    /// <summary>It passes too quickly for single pixels to be seen, which are faster.</summary>
    public void Draw(SKCanvas canvas, SKPaint paint)
    {
        if (!Place.IsEmpty) canvas.DrawImage(image ??= Paint(), Place.Left, Place.Top, SKSamplingOptions.Default, paint);
    }

    SKImage Paint()
    {
        var toCorner = SKMatrix.CreateTranslation(-Place.Left, -Place.Top);
        return Renderer.PaintsBeside ? SharedPainting.Paint(Place.Width, Place.Height, canvas => canvas.DrawPicture(picture, toCorner))
            : SKImage.FromPicture(picture, Place.Size, toCorner);
    }

    public void Dispose()
    {
        picture.Dispose();
        image?.Dispose();
    }
}
