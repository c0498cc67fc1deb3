namespace Hollix.Desktop;

using System.Runtime.InteropServices;

/// <summary>Counts on while the computer sleeps, unlike the stopwatch of most systems.</summary>
public static partial class SystemClock
{
    const int BootTime = 7;
    static readonly double start = Now();

    public static double SinceStart() => Now() - start;

    static double Now()
    {
        if (OperatingSystem.IsLinux() && clock_gettime(BootTime, out var time) == 0) return time.Seconds + time.Nanoseconds / 1e9;
        return Environment.TickCount64 / 1000.0;
    }

    struct TimeSpec
    {
        public long Seconds, Nanoseconds;
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out TimeSpec time);
}
