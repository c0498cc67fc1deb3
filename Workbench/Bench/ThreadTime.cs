namespace CopperKettle.Workbench;

using System.Runtime.InteropServices;

/// <summary>What this thread alone has worked: others on a busy computer don't count.</summary>
static partial class ThreadTime
{
    [StructLayout(LayoutKind.Sequential)]
    struct Moment { public long Seconds, Nanoseconds; }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out Moment moment);

    public static double Milliseconds
    {
        get
        {
            const int threadClock = 3;
            _ = ReadClock(threadClock, out var now);
            return now.Seconds * 1000.0 + now.Nanoseconds / 1e6;
        }
    }
}
