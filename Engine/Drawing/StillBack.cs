namespace Hollix;

using SkiaSharp;

/// <summary>
/// The things furthest back as one picture, as long as they don't change: floors and walls behind people who walk about, or the
/// whole shop behind a window. What moves in front of them then costs little more than itself.
/// </summary>
sealed class StillBack
{
    /// <summary>Frames that something has to stay the same before it is worth a picture.</summary>
    const int Calm = 15;
    /// <summary>What moved will move again: for so many frames no picture goes that far.</summary>
    const int Wary = 600;

    SKImage? picture;
    /// <summary>Being painted, of so many steps.</summary>
    (Task<SKImage> Picture, int Count)? next;
    int calm, least = int.MaxValue;
    /// <summary>The last step that spoilt a picture, and the frames until it is trusted again.</summary>
    (int Step, int Frames) restless;

    /// <summary>So many of the first steps are in the picture.</summary>
    public int Count { get; private set; }

    /// <param name="firstChange">The first step that looks different from the last frame.</param>
    public void Follow(DrawList steps, int firstChange, Color background)
    {
        if (restless.Frames > 0) restless.Frames--;
        if (firstChange < Count)
        {
            // When everything moved, nothing is known about what comes first.
            restless = firstChange > 0 ? (firstChange, Wary) : default;
            Forget();
        }
        if (next is { } coming)
        {
            if (firstChange < coming.Count) next = null;
            else if (coming.Picture.IsCompletedSuccessfully)
            {
                Forget();
                (picture, Count) = (coming.Picture.Result, coming.Count);
            }
            else return;
        }
        least = Math.Min(least, firstChange);
        if (++calm < Calm) return;
        // Half as much again is worth another picture.
        var count = steps.EndOutsideClips(restless.Frames > 0 ? Math.Min(least, restless.Step) : least);
        if (count > Count * 3 / 2) Keep(steps, count, background);
        (calm, least) = (0, int.MaxValue);
    }

    void Keep(DrawList steps, int count, Color background)
    {
        var (width, height, recorded) = (Screen.Width, Screen.Height, Renderer.Record(steps, count, background));
        if (Renderer.PaintsBeside)
        {
            next = (Task.Run(Paint), count);
            return;
        }
        Forget();
        (picture, Count) = (Paint(), count);

        SKImage Paint()
        {
            using (recorded) return Pixels.Paint(width, height, canvas => canvas.DrawPicture(recorded));
        }
    }

    public void Draw(SKCanvas canvas, Color background)
    {
        if (picture == null) canvas.Clear(background);
        else
        {
            using var paint = new SKPaint { BlendMode = SKBlendMode.Src };
            canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, paint);
        }
    }

    public void Forget()
    {
        picture?.Dispose();
        (picture, next, Count, calm, least) = (null, null, 0, 0, int.MaxValue);
    }
}
