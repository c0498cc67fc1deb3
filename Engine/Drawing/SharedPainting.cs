namespace Hollix;

using SkiaSharp;

/// <summary>Large pictures that a frame waits for are painted by all cores: one says what is there, and each paints some rows of it.</summary>
static class SharedPainting
{
    /// <summary>For fewer pixels, telling the others takes longer than painting.</summary>
    const int Worthwhile = 100_000;
    /// <summary>Some rows take longer than others.</summary>
    const int Rows = 90;

    public static bool IsWorthIt(long pixels) => Renderer.PaintsBeside && Environment.ProcessorCount > 1 && pixels >= Worthwhile;

    public static SKImage Paint(int width, int height, Action<SKCanvas> paint)
    {
        if (!IsWorthIt((long)width * height)) return Pixels.Paint(width, height, paint);
        using var surface = SKSurface.Create(Pixels.Info(width, height));
        using var pixels = surface.PeekPixels();
        Paint(pixels, [SKRectI.Create(width, height)], paint);
        return surface.Snapshot();
    }

    /// <param name="parts">What of the picture is painted; the rest of the pixels stays as it is.</param>
    public static void Paint(SKPixmap pixels, IReadOnlyList<SKRectI> parts, Action<SKCanvas> paint)
    {
        using var recorder = new SKPictureRecorder();
        paint(recorder.BeginRecording(pixels.Rect, useRTree: true));
        using var said = recorder.EndRecording();
        var (start, stride) = (pixels.GetPixels(), pixels.RowBytes);
        Parallel.ForEach(parts.SelectMany(InRows), part =>
        {
            using var surface = SKSurface.Create(Pixels.Info(part.Width, part.Height), start + part.Top * stride + part.Left * pixels.BytesPerPixel, stride);
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(-part.Left, -part.Top);
            surface.Canvas.DrawPicture(said);
        });
    }

    static IEnumerable<SKRectI> InRows(SKRectI part)
    {
        for (var top = part.Top; top < part.Bottom; top += Rows) yield return new SKRectI(part.Left, top, part.Right, Math.Min(part.Bottom, top + Rows));
    }
}
