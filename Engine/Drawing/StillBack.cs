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

    SKImage? picture;
    int calm, least = int.MaxValue;

    /// <summary>So many of the first steps are in the picture.</summary>
    public int Count { get; private set; }

    /// <param name="firstChange">The first step that looks different from the last frame.</param>
    public void Follow(DrawList steps, int firstChange, Color background)
    {
        if (firstChange < Count) Forget();
        least = Math.Min(least, firstChange);
        if (++calm < Calm) return;
        // Half as much again is worth another picture.
        var count = steps.EndOutsideClips(least);
        if (count > Count * 3 / 2) Keep(steps, count, background);
        (calm, least) = (0, int.MaxValue);
    }

    void Keep(DrawList steps, int count, Color background)
    {
        Forget();
        picture = Pixels.Paint(Screen.Width, Screen.Height, canvas =>
        {
            canvas.Clear(background);
            steps.Draw(new Painter(canvas), SKRectI.Create(Screen.Width, Screen.Height), 0, count);
        });
        Count = count;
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
        (picture, Count, calm, least) = (null, 0, 0, int.MaxValue);
    }
}
