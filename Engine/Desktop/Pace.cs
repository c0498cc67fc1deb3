namespace Hollix.Desktop;

/// <summary>Says when the next frame is due: 60 times a second while something moves, less often while nothing does.</summary>
sealed class Pace
{
    const double Frame = 1 / 60.0, RestFrame = 1 / 20.0, RestAfter = 0.1;
    /// <summary>A list that was pushed hard glides on for so long.</summary>
    const double PlayedFor = 2.5;
    /// <summary>Behind other windows, and where nobody sees it at all: as long as a frame may count, so that no time is lost.</summary>
    public const double Beside = 1 / 10.0, Hidden = 1 / 4.0;

    double began, seenMoving, seenPlaying = double.NegativeInfinity, evenFrame = Frame;
    bool hasPicture, hadPicture, isAwake;

    public double Next { get; private set; }
    double MovingFrame => began - seenPlaying > PlayedFor ? Frame : evenFrame;

    /// <summary>
    /// Of 60 pictures a second, a screen of 75 or 144 Hz shows some for longer than others: what the player moves would jerk.
    /// There she gets the nearest number that it shows evenly, 75 or 72. Half-way, at 90 Hz, it is the larger one; some screens tell 90.01.
    /// People who walk by themselves aren't worth the work.
    /// </summary>
    public void Fit(double screenRate) => evenFrame = screenRate > 61 ? Math.Ceiling(screenRate / 60 - 0.51) / screenRate : Frame;

    /// <param name="least">Seconds until the next one, also when something moves.</param>
    public void Begin(double now, double least = 0)
    {
        began = now;
        (hadPicture, hasPicture) = (hasPicture, false);
        if (isAwake) (seenMoving, isAwake) = (now, false);
        // Counted from when this one was due, not from when it came: delays don't add up.
        Next = Math.Max(now, Next + Math.Max(least, now - seenMoving > RestAfter ? RestFrame : MovingFrame));
    }

    /// <summary>There was a picture in this frame. Slow animations bring a single one now and then: only pictures in two frames running count as movement.</summary>
    public void Moved()
    {
        if (hadPicture) seenMoving = began;
        hasPicture = true;
    }

    /// <summary>What the player does is answered at once, however deep the rest was.</summary>
    /// <param name="isPlaying">Not when only an answer from the server came.</param>
    public void Wake(bool isPlaying = true)
    {
        if (isPlaying) seenPlaying = began;
        (Next, isAwake) = (Math.Min(Next, began + MovingFrame), true);
    }
}
