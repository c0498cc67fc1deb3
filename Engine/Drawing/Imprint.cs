namespace Hollix;

using SkiaSharp;

/// <summary>What an object with all below it looked like once, and where on the screen that was.</summary>
sealed record Imprint(SKImage Image, SKRectI Place)
{
    /// <summary>Nothing when nobody saw it. It may just have been hidden.</summary>
    public static Imprint? Of(SceneObject shown, params ReadOnlySpan<SceneObject> without)
    {
        using var picture = Renderer.Picture(shown, without);
        var place = SKRectI.Round(picture.CullRect);
        if (place.IsEmpty) return null;
        var toCorner = SKMatrix.CreateTranslation(-place.Left, -place.Top);
        return new Imprint(
            Renderer.PaintsBeside ? SharedPainting.Paint(place.Width, place.Height, canvas => canvas.DrawPicture(picture, toCorner))
                : SKImage.FromPicture(picture, place.Size, toCorner),
            place);
    }

    public void Draw(SKCanvas canvas, SKPaint paint) => canvas.DrawImage(Image, Place.Left, Place.Top, new SKSamplingOptions(SKFilterMode.Linear), paint);
}
