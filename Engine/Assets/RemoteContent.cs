namespace Hollix;

/// <summary>Content that has to be made ready on this computer before it can be used, in bytes.</summary>
public interface IContentDownload
{
    long MissingBytes();
    /// <summary>Tells how many bytes are done; runs beside the main thread.</summary>
    void Run(Action<long> progress);
    /// <summary>Forgets what was made ready.</summary>
    void Clear() { }
}

/// <summary>
/// Content by key. Whoever can make something registers for a kind of it; a load finishes in a later frame at the earliest, as if
/// it came from far away. A label stands for a download, or for a list of keys.
/// </summary>
public static class RemoteContent
{
    static readonly List<(Type Kind, Func<string, Func<object>?> Find)> makers = [];
    static readonly Dictionary<string, IContentDownload> downloads = [];
    static readonly Dictionary<string, List<string>> labels = [];

    /// <summary>For trying slow and failing connections.</summary>
    public static ContentSimulation? Simulation { get; set; }

    /// <summary>The function answers with a maker for the keys it knows, else with null. The last registered is asked first.</summary>
    public static void Register<T>(Func<string, Func<object>?> find) => makers.Insert(0, (typeof(T), find));
    public static void Register(string label, IContentDownload download) => downloads[label] = download;
    public static void Register(string label, IEnumerable<string> keys) => labels[label] = [.. keys];

    // ---- by key

    public static bool Has(string key, Type kind) => MakerOf(key, kind) != null;

    /// <summary>The keys behind keys and labels that lead to something of a kind; none when there is nothing.</summary>
    public static IReadOnlyList<string> Find(Type kind, params string[] keysOrLabels) =>
        [.. keysOrLabels.SelectMany(k => labels.GetValueOrDefault(k) ?? [k]).Distinct().Where(k => Has(k, kind))];

    static Func<object>? MakerOf(string key, Type kind)
    {
        foreach (var (type, find) in makers)
            if (kind.IsAssignableFrom(type) && find(key) is { } maker) return maker;
        return null;
    }

    public static ContentHandle Load(string key, Type kind)
    {
        // Whoever knows the key may be gone when it is there.
        var maker = MakerOf(key, kind);
        return ContentHandle.Run(async handle =>
        {
            if (Simulation != null) await Simulation.PassKey(handle, key);
            handle.Result = (maker ?? throw new KeyNotFoundException($"There is no '{key}'."))();
        });
    }

    // ---- by label

    static IContentDownload[] Of(string[] wanted) => [.. wanted.Select(l => downloads.GetValueOrDefault(l)).OfType<IContentDownload>().Distinct()];

    /// <summary>How much of it is not on this computer yet, as the handle's total.</summary>
    public static ContentHandle SizeOf(params string[] wanted) => ContentHandle.Run(async handle =>
        handle.TotalBytes = Simulation != null ? wanted.Sum(Simulation.SizeOf) : await Task.Run(() => Of(wanted).Sum(d => d.MissingBytes())));

    public static ContentHandle Download(params string[] wanted) => ContentHandle.Run(async handle =>
    {
        if (Simulation != null) await Simulation.PassLabels(handle, wanted);
        var isSimulated = Simulation != null;
        await Task.Run(() =>
        {
            var all = Of(wanted).Select(d => (Download: d, Bytes: d.MissingBytes())).ToArray();
            if (!isSimulated) handle.TotalBytes = all.Sum(d => d.Bytes);
            long before = 0;
            foreach (var (download, bytes) in all)
            {
                if (bytes == 0) continue;
                download.Run(done => handle.DownloadedBytes = isSimulated ? handle.TotalBytes : before + done);
                before += bytes;
            }
        });
        handle.DownloadedBytes = handle.TotalBytes;
    });

    /// <summary>What was made ready for another version of the game is made anew.</summary>
    public static void ClearCache()
    {
        foreach (var download in downloads.Values) download.Clear();
    }

    internal static void Reset()
    {
        makers.Clear();
        downloads.Clear();
        labels.Clear();
        Simulation = null;
    }
}
