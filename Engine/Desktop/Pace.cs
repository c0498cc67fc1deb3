namespace Hollix.Desktop;

/// <summary>Says when the next frame is due: 60 times a second while something moves, less often while nothing does.</summary>
sealed class Pace
{
    const double Frame = 1 / 60.0, RestFrame = 1 / 20.0, RestAfter = 0.1;

    double began, seenMoving;

    public double Next { get; private set; }

    public void Begin(double now)
    {
        began = now;
        // Counted from when this one was due, not from when it came: delays don't add up.
        Next = Math.Max(now, Next + (now - seenMoving > RestAfter ? RestFrame : Frame));
    }

    public void Moved() => seenMoving = began;

    /// <summary>What the player does is answered at once, however deep the rest was.</summary>
    public void Wake() => Next = Math.Min(Next, began + Frame);
}
