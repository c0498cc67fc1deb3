namespace Hollix.Desktop;

using System.Runtime.InteropServices;

/// <summary>Counts on while the computer sleeps, unlike the stopwatch of most systems.</summary>
public static partial class SystemClock
{
    /// <summary>The clock that does so: CLOCK_MONOTONIC on macOS, CLOCK_BOOTTIME on Linux.</summary>
    static readonly int clock = OperatingSystem.IsMacOS() ? 6 : 7;
    static readonly double start = Now();

    public static double SinceStart() => Now() - start;

    // The framework's own count of ticks leaves sleep out on macOS, and from .NET 11 on Windows as well.
    static double Now()
    {
        if (OperatingSystem.IsWindows()) return GetTickCount64() / 1000.0;
        return clock_gettime(clock, out var time) == 0 ? time.Seconds + time.Nanoseconds / 1e9 : Environment.TickCount64 / 1000.0;
    }

    struct TimeSpec
    {
        public long Seconds, Nanoseconds;
    }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out TimeSpec time);

    [LibraryImport("kernel32")]
    private static partial ulong GetTickCount64();
}
