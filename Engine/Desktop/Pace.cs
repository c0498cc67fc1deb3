namespace Hollix.Desktop;

/// <summary>Says when the next frame is due: 60 times a second while something moves, less often while nothing does.</summary>
sealed class Pace
{
    const double Frame = 1 / 60.0, RestFrame = 1 / 20.0, RestAfter = 0.1;
    /// <summary>Behind other windows, and where nobody sees it at all: as long as a frame may count, so that no time is lost.</summary>
    public const double Beside = 1 / 10.0, Hidden = 1 / 4.0;

    double began, seenMoving;

    public double Next { get; private set; }

    /// <param name="least">Seconds until the next one, also when something moves.</param>
    public void Begin(double now, double least = 0)
    {
        began = now;
        // Counted from when this one was due, not from when it came: delays don't add up.
        Next = Math.Max(now, Next + Math.Max(least, now - seenMoving > RestAfter ? RestFrame : Frame));
    }

    public void Moved() => seenMoving = began;

    /// <summary>What the player does is answered at once, however deep the rest was.</summary>
    public void Wake() => Next = Math.Min(Next, began + Frame);
}
