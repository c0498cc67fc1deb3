namespace Hollix;

/// <summary>A load that runs: how far it is, and what came of it.</summary>
public sealed class ContentHandle
{
    public bool IsDone { get; internal set; }
    public bool Succeeded { get; internal set; }
    public object? Result { get; internal set; }
    public string Error { get; internal set; } = "";
    public long TotalBytes { get; internal set; }
    public long DownloadedBytes { get; internal set; }
    public bool IsValid { get; private set; } = true;

    public void Release()
    {
        IsValid = false;
        Result = null;
    }
}

/// <summary>Something that has to be made ready before the game starts, in bytes.</summary>
public interface IContentDownload
{
    long MissingBytes();
    /// <summary>Tells how many bytes are done; runs beside the main thread.</summary>
    void Run(Action<long> progress);
}

/// <summary>
/// Content by key. Whoever can make something registers for a kind; a load finishes in a later frame at the earliest, as if it
/// came from far away. Sizes, speed and failures can be simulated.
/// </summary>
public static class RemoteContent
{
    static readonly List<(Type Kind, Func<string, Func<object>?> Find)> makers = [];
    static readonly Dictionary<string, IContentDownload> downloads = [];

    /// <summary>For trying slow and failing connections.</summary>
    public static ContentSimulation? Simulation { get; set; }

    /// <summary>The function answers with a maker for the keys it knows, else with null. The last registered is asked first.</summary>
    public static void Register<T>(Func<string, Func<object>?> find) => makers.Insert(0, (typeof(T), find));
    public static void Register(string label, IContentDownload download) => downloads[label] = download;

    public static bool Has(string key, Type kind) => MakerOf(key, kind) != null;

    static Func<object>? MakerOf(string key, Type kind)
    {
        foreach (var (type, find) in makers)
            if (kind.IsAssignableFrom(type) && find(key) is { } maker) return maker;
        return null;
    }

    public static ContentHandle Load(string key, Type kind)
    {
        var handle = new ContentHandle();
        _ = Finish(handle, key, kind);
        return handle;
    }

    static async Task Finish(ContentHandle handle, string key, Type kind)
    {
        await MainThread.NextFrame();
        if (Simulation is { } simulated) await simulated.Pass(handle);
        try
        {
            if (Simulation?.Fails(key) == true) throw new IOException($"'{key}' could not be downloaded.");
            handle.Result = (MakerOf(key, kind) ?? throw new KeyNotFoundException($"There is no '{key}'."))();
            handle.Succeeded = true;
        }
        catch (Exception error)
        {
            handle.Error = error.Message;
        }
        handle.IsDone = true;
    }

    /// <summary>How much of a label is not on this computer yet; known in a later frame.</summary>
    public static ContentHandle SizeOf(string label)
    {
        var handle = new ContentHandle();
        _ = Measure(handle, label);
        return handle;
    }

    static async Task Measure(ContentHandle handle, string label)
    {
        await MainThread.NextFrame();
        if (Simulation?.Fails(label) == true) handle.Error = $"The size of '{label}' is unknown.";
        else
        {
            handle.TotalBytes = Simulation?.Size ?? (downloads.TryGetValue(label, out var download) ? await Task.Run(download.MissingBytes) : 0);
            handle.Succeeded = true;
        }
        handle.IsDone = true;
    }

    public static ContentHandle Download(string label)
    {
        var handle = new ContentHandle();
        _ = Fetch(handle, label);
        return handle;
    }

    static async Task Fetch(ContentHandle handle, string label)
    {
        await MainThread.NextFrame();
        try
        {
            if (Simulation is { } simulated) await simulated.Pass(handle);
            if (Simulation?.Fails(label) == true) throw new IOException($"'{label}' could not be downloaded.");
            if (downloads.TryGetValue(label, out var download))
                await Task.Run(() =>
                {
                    var missing = download.MissingBytes();
                    if (Simulation == null) handle.TotalBytes = missing;
                    if (missing > 0) download.Run(done => handle.DownloadedBytes = done);
                });
            handle.DownloadedBytes = handle.TotalBytes;
            handle.Succeeded = true;
        }
        catch (Exception error)
        {
            handle.Error = error.Message;
        }
        handle.IsDone = true;
    }

    internal static void Reset()
    {
        makers.Clear();
        downloads.Clear();
        Simulation = null;
    }
}

/// <summary>A connection of a given size and speed that may fail.</summary>
public sealed class ContentSimulation
{
    public long Size { get; init; }
    public long BytesPerSecond { get; init; } = 1_000_000;
    public Func<string, bool> Fails { get; init; } = _ => false;

    internal async Task Pass(ContentHandle handle)
    {
        handle.TotalBytes = Size;
        while (handle.DownloadedBytes < Size)
        {
            await MainThread.NextFrame();
            handle.DownloadedBytes = Math.Min(Size, handle.DownloadedBytes + (long)(BytesPerSecond * FrameTime.UnscaledDelta));
        }
    }
}
