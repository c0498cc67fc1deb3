namespace Hollix;

/// <summary>The clocks of the running frame. All are set by the engine's step, so a test holds them in its hand.</summary>
public static class FrameTime
{
    /// <summary>Seconds since the last frame, slowed or stopped by <see cref="Scale"/>.</summary>
    public static float Delta { get; private set; }
    public static float UnscaledDelta { get; private set; }
    /// <summary>Seconds of game time since the start.</summary>
    public static double Now { get; private set; }
    public static double UnscaledNow { get; private set; }
    public static long Frame { get; private set; }
    public static float Scale { get; set; } = 1;

    /// <summary>Real seconds since the start, time asleep included. Tests replace the source.</summary>
    public static double SinceStart => Source();
    public static Func<double> Source { get; set; } = () => UnscaledNow;

    internal static void Advance(double seconds)
    {
        Frame++;
        UnscaledDelta = (float)seconds;
        UnscaledNow += seconds;
        Delta = (float)seconds * Scale;
        Now += seconds * Scale;
    }

    internal static void Reset()
    {
        Delta = UnscaledDelta = 0;
        Now = UnscaledNow = 0;
        Frame = 0;
        Scale = 1;
        Source = () => UnscaledNow;
    }
}
