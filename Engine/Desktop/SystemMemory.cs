namespace Hollix.Desktop;

using System.Runtime.InteropServices;

/// <summary>
/// Many threads paint large pictures, which come and go. On Linux each thread soon keeps the memory of those that went, hundreds of
/// megabytes in all, unless it is told how much.
/// </summary>
public static partial class SystemMemory
{
    /// <summary>The library calls them M_MMAP_THRESHOLD, M_TRIM_THRESHOLD and M_ARENA_MAX.</summary>
    const int LargeBlock = -3, Spare = -1, Stores = -8;

    /// <summary>What is half as large as the screen, or has 4 MB, goes back at once. For smaller blocks that would cost frames.</summary>
    public static void Fit(int width, int height)
    {
        if (!OperatingSystem.IsLinux()) return;
        // A 4K screen has many pictures that are a little larger: each that went would leave a hole that the next one doesn't fit into.
        var large = Math.Clamp(2 * width * height, 1 << 20, 4 << 20);
        try
        {
            _ = mallopt(LargeBlock, large);
            _ = mallopt(Spare, 2 * large);
            _ = mallopt(Stores, 2);
        }
        catch (EntryPointNotFoundException)
        {
            // Some Linuxes have another library, without such limits.
        }
    }

    [LibraryImport("libc")]
    private static partial int mallopt(int option, int value);
}
