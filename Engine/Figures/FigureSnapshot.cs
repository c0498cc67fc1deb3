namespace Hollix;

using SkiaSharp;

/// <summary>
/// A large figure as one picture until it moves. Without a graphics card putting the pieces together takes long, and other things
/// on the screen move six times as often as somebody who breathes.
/// </summary>
sealed class FigureSnapshot
{
    static readonly SKSamplingOptions soft = new(SKFilterMode.Linear);

    SKImage? image;
    (int Pose, SKMatrix Shape, SKSizeI Size, int Grain) made;
    bool isWhole;
    float lastScale;

    public static bool Suits(SKCanvas canvas) => !Renderer.HasCard && canvas.TotalMatrix is { SkewX: 0, SkewY: 0 };

    static long AreaOf(SKRectI place) => (long)place.Width * place.Height;

    /// <param name="canvas">Its units are those of the drawing.</param>
    /// <param name="seen">The pixels on which anything of it is seen.</param>
    /// <returns>False as long as somebody comes nearer and is shown less exactly: then it has to be drawn again.</returns>
    public bool Draw(SKCanvas canvas, SKRect all, SKRectI seen, SKPaint paint, int pose, string face, Skeleton skeleton)
    {
        var matrix = canvas.TotalMatrix;
        var place = SKRectI.Ceiling(matrix.MapRect(all), outwards: true);
        // Of a head in an icon, or of somebody far larger than the screen, the rest isn't drawn. A figure that scrolls out of a list
        // stays whole, or it would be drawn at every step.
        seen.Intersect(place);
        var isHuge = AreaOf(place) > 2 * Screen.Width * Screen.Height;
        var isPart = !seen.IsEmpty && (isHuge || AreaOf(place) > 4 * AreaOf(seen));
        if (isPart) place = seen;
        // Whole pixels further on it looks the same.
        var shape = matrix with { TransX = matrix.TransX - place.Left, TransY = matrix.TransY - place.Top };
        var isMoving = lastScale != shape.ScaleX;
        lastScale = shape.ScaleX;
        if (isMoving && paint.Color.Alpha < 255 && image != null && isWhole && made.Shape.TryInvert(out var toDrawing))
        {
            canvas.Concat(toDrawing);
            canvas.DrawImage(image, 0, 0, soft, paint);
            return false;
        }
        // Of somebody who comes that close nobody sees single pixels.
        var grain = isMoving && isHuge && Renderer.PaintsBeside ? 2 : 1;
        if (image == null || made != (pose, shape, place.Size, grain))
        {
            image?.Dispose();
            image = SharedPainting.Paint(place.Width / grain, place.Height / grain, own =>
            {
                own.Scale(1f / grain);
                own.Concat(shape);
                own.ClipRect(all);
                skeleton.Draw(own, Math.Abs(shape.ScaleX), face);
            });
            (made, isWhole) = ((pose, shape, place.Size, grain), !isPart);
        }
        canvas.ResetMatrix();
        canvas.DrawImage(image, place, grain > 1 ? soft : SKSamplingOptions.Default, paint);
        return grain == 1;
    }
}
