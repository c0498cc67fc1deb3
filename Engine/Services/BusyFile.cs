/// <summary>On Windows, virus scanners and backups lock each file for a moment in which they look at it. Server and platform compile this file as well.</summary>
static class BusyFile
{
    /// <summary>Milliseconds that others may keep a file from being read or replaced.</summary>
    const int LongestLook = 200;

    public static void WhenFree(Action use)
    {
        for (var start = Environment.TickCount64; ; Thread.Sleep(5))
            try
            {
                use();
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException && Environment.TickCount64 - start < LongestLook)
            {
            }
    }
}
