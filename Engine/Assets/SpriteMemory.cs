namespace Hollix;

using SkiaSharp;

/// <summary>A sprite's pixels for one size and look.</summary>
sealed class SpritePixels(Artwork art, int width, int height, Look look, SKImage image)
{
    public Artwork Art => art;
    public int Width => width;
    public int Height => height;
    public Look Look => look;
    public long Bytes => 4L * width * height;
    public long LastUse { get; private set; }

    public SKImage Use()
    {
        LastUse = Renderer.Frame;
        return image;
    }

    public void Release() => image.Dispose();
}

/// <summary>Keeps the pixels of all sprites and people while there is room; what wasn't shown for longest goes first.</summary>
static class SpriteMemory
{
    /// <summary>What stands on a large screen is as much larger, and may not go while it can be seen.</summary>
    public static long BudgetAt(int width, int height) => Math.Max(128L << 20, 48L * width * height);

    static long Budget => BudgetAt(Screen.Width, Screen.Height);

    static readonly List<SpritePixels> all = [];
    static long bytes;

    public static long Bytes => Interlocked.Read(ref bytes);

    public static void Add(SpritePixels pixels)
    {
        lock (all)
        {
            all.Add(pixels);
            bytes += pixels.Bytes;
        }
    }

    public static void Remove(SpritePixels pixels)
    {
        lock (all)
        {
            if (!all.Remove(pixels)) return;
            bytes -= pixels.Bytes;
        }
        pixels.Release();
    }

    /// <summary>Between two frames, when nobody draws with them.</summary>
    public static void Tidy()
    {
        if (Bytes <= Budget || MissingPixels.AreUnderway) return;
        lock (all)
        {
            all.Sort((a, b) => b.LastUse.CompareTo(a.LastUse));
            for (var i = all.Count - 1; i >= 0 && bytes > Budget * 3 / 4 && all[i].LastUse < Renderer.Frame; i--)
            {
                var oldest = all[i];
                if (!oldest.Art.CanBeSpared) continue;
                all.RemoveAt(i);
                bytes -= oldest.Bytes;
                oldest.Art.Forget(oldest);
                oldest.Release();
            }
        }
    }

    public static void Clear()
    {
        lock (all)
        {
            foreach (var pixels in all)
            {
                pixels.Art.Forget(pixels);
                pixels.Release();
            }
            all.Clear();
            bytes = 0;
        }
    }
}
