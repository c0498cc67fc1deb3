namespace CopperKettle.Hosting;

using System.Runtime;

/// <summary>
/// Half of a start is spent on compiling code. The runtime notes what it compiles, and does that on another thread the next time.
/// </summary>
public static class StartMemory
{
    /// <summary>The first thing a program with a window does.</summary>
    public static void Use()
    {
        try
        {
            ProfileOptimization.SetProfileRoot(Directory.CreateDirectory(GameHost.CacheFolder()).FullName);
            ProfileOptimization.StartProfile("start");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Without a place for its notes it starts as it did the first time.
        }
    }
}
