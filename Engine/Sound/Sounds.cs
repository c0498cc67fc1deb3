namespace Hollix;

/// <summary>All sounds of the game by id: the name of an .ogg file below any feature's Sounds folder.</summary>
public static class Sounds
{
    static readonly Dictionary<string, string> files = [];
    static readonly Dictionary<string, AudioClip> clips = [];

    public static IEnumerable<string> Ids => files.Keys;

    public static void Index(string contentFolder)
    {
        files.Clear();
        clips.Clear();
        foreach (var folder in Directory.GetDirectories(contentFolder).Select(f => Path.Combine(f, "Sounds")).Where(Directory.Exists).Order())
            foreach (var file in Directory.EnumerateFiles(folder, "*.ogg", SearchOption.AllDirectories).Order())
                if (!files.TryAdd(Path.GetFileNameWithoutExtension(file), file)) Log.Error($"[Sounds] Two files have the name of {file}");
    }

    public static bool Exists(string id) => files.ContainsKey(id);

    public static AudioClip? Find(string id)
    {
        if (clips.TryGetValue(id, out var clip)) return clip;
        return files.TryGetValue(id, out var file) ? clips[id] = new AudioClip(id, file) : null;
    }

    /// <summary>
    /// Decodes the short ones beside the main thread, so that the first click sounds as promptly as the second. The first music begins when the
    /// game has most to do, and would stutter: they wait a second, and come one after the other.
    /// </summary>
    internal static void Prepare()
    {
        var effects = files.Keys.Select(Find).OfType<AudioClip>().Where(clip => clip.IsShort).ToArray();
        Task.Run(async () =>
        {
            await Task.Delay(1000);
            foreach (var clip in effects) await clip.Open().Decoding;
        });
    }
}
