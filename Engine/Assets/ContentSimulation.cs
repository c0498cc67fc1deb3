namespace Hollix;

using System.Globalization;

/// <summary>A connection of a given speed that may fail, and downloads of a given size.</summary>
public sealed class ContentSimulation
{
    readonly HashSet<string> done = [];

    /// <summary>Of each label.</summary>
    public long Size { get; init; }
    public long BytesPerSecond { get; init; } = 1_000_000;
    public Func<string, bool> Fails { get; set; } = _ => false;

    /// <summary>"20 2": 20 MB at 2 MB a second; "20 2 fail" breaks off at the first try.</summary>
    public static ContentSimulation Parse(string text)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        long Bytes(int i) => (long)(float.Parse(parts[i], CultureInfo.InvariantCulture) * 1_000_000);
        var tries = parts.Contains("fail") ? 1 : 0;
        return new ContentSimulation { Size = Bytes(0), BytesPerSecond = Bytes(1), Fails = _ => tries-- > 0 };
    }

    internal long SizeOf(string label) => done.Contains(label) ? 0 : Size;

    internal Task PassLabels(ContentHandle handle, string[] labels) => Pass(handle, labels.Sum(SizeOf), labels);
    /// <summary>A single thing is small beside a label full of them.</summary>
    internal Task PassKey(ContentHandle handle, string key) => Pass(handle, SizeOf(key) / 20, key);

    /// <summary>As long as the bytes take. A connection that fails does so half-way.</summary>
    async Task Pass(ContentHandle handle, long total, params string[] keys)
    {
        handle.TotalBytes = total;
        var failing = keys.FirstOrDefault(Fails);
        while (handle.DownloadedBytes < (failing == null ? total : total / 2))
        {
            await MainThread.NextFrame();
            handle.DownloadedBytes = Math.Min(total, handle.DownloadedBytes + (long)(BytesPerSecond * FrameTime.UnscaledDelta));
        }
        if (failing != null) throw new IOException($"'{failing}' could not be downloaded.");
        done.UnionWith(keys);
    }
}
