/// <summary>On Windows, virus scanners and backups lock each file for a moment in which they look at it. Server and platform compile this file as well.</summary>
static class BusyFile
{
    /// <summary>Milliseconds that others may keep a file from being read or replaced.</summary>
    public const int LongestLook = 200;
    /// <summary>So long a backup may take for its copy, when the game can't start without the file.</summary>
    public const int LongestCopy = 5000;

    public static void WhenFree(Action use, int longest = LongestLook)
    {
        for (var start = Environment.TickCount64; ; Thread.Sleep(5))
            try
            {
                use();
                return;
            }
            catch (Exception error) when (Environment.TickCount64 - start < error switch { IOException => longest, UnauthorizedAccessException => LongestLook, _ => 0 })
            {
            }
    }
}
