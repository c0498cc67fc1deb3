namespace Hollix;

using SkiaSharp;

/// <summary>Large pictures that a frame waits for are painted by all cores: one says what is there, and each paints some rows of it.</summary>
static class SharedPainting
{
    /// <summary>For fewer pixels, telling the others takes longer than painting.</summary>
    const int Worthwhile = 100_000;
    /// <summary>Some rows take longer than others.</summary>
    const int Rows = 48;

    public static bool IsWorthIt(int width, int height) => Renderer.PaintsBeside && Environment.ProcessorCount > 1 && width * height >= Worthwhile;

    public static SKImage Paint(int width, int height, Action<SKCanvas> paint)
    {
        if (!IsWorthIt(width, height)) return Pixels.Paint(width, height, paint);
        using var surface = SKSurface.Create(Pixels.Info(width, height));
        using var pixels = surface.PeekPixels();
        Paint(pixels, SKRectI.Create(width, height), paint);
        return surface.Snapshot();
    }

    /// <param name="part">What of the picture is painted, into the upper left corner of the pixels.</param>
    public static void Paint(SKPixmap pixels, SKRectI part, Action<SKCanvas> paint)
    {
        using var recorder = new SKPictureRecorder();
        paint(recorder.BeginRecording(part, useRTree: true));
        using var said = recorder.EndRecording();
        var (start, stride) = (pixels.GetPixels(), pixels.RowBytes);
        Parallel.For(0, (part.Height + Rows - 1) / Rows, i =>
        {
            var (top, bottom) = (i * Rows, Math.Min(part.Height, (i + 1) * Rows));
            using var surface = SKSurface.Create(Pixels.Info(part.Width, bottom - top), start + top * stride, stride);
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(-part.Left, -part.Top - top);
            surface.Canvas.DrawPicture(said);
        });
    }
}
