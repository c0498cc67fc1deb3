namespace Quillet;

/// <summary>Stories and their translations by key, as content that can be loaded.</summary>
public static class StoryFiles
{
    public const string ScriptKey = "Quillet/Scripts/";
    public const string TranslationKey = "Quillet/Localization/{0}/Text/Scripts/{1}";

    /// <summary>A file of a story, unread.</summary>
    public sealed record Source(string File)
    {
        public string Read() => System.IO.File.ReadAllText(File);
    }

    static readonly Dictionary<string, Source> sources = [];
    static readonly HashSet<string> languages = [];

    /// <param name="folder">With Scripts/NAME.story and Localization/LANGUAGE/NAME.txt.</param>
    public static void Index(string folder)
    {
        sources.Clear();
        languages.Clear();
        foreach (var file in Directory.GetFiles(Path.Combine(folder, "Scripts"), "*.story")) sources[ScriptKey + Path.GetFileNameWithoutExtension(file)] = new Source(file);
        foreach (var language in Directory.GetDirectories(Path.Combine(folder, "Localization")))
        {
            languages.Add(Path.GetFileName(language));
            foreach (var file in Directory.GetFiles(language, "*.txt"))
                sources[string.Format(null, TranslationKey, Path.GetFileName(language), Path.GetFileNameWithoutExtension(file))] = new Source(file);
        }
    }

    public static Func<object>? Find(string key) => sources.TryGetValue(key, out var source) ? () => source : null;
    public static IEnumerable<string> Names => sources.Keys.Where(key => key.StartsWith(ScriptKey, StringComparison.Ordinal)).Select(key => key[ScriptKey.Length..]);
    public static bool HasLanguage(string language) => languages.Contains(language);

    internal static async Task<Script> LoadScript(string name) => ScriptReader.Read(name, (await Load(ScriptKey + name)).Read());

    internal static async Task<IReadOnlyDictionary<string, string>> LoadTranslation(string language, string name)
    {
        var key = string.Format(null, TranslationKey, language, name);
        return RemoteContent.Has(key, typeof(Source)) ? Translation.Read(name, (await Load(key)).Read(), out _) : new Dictionary<string, string>();
    }

    static async Task<Source> Load(string key)
    {
        var handle = RemoteContent.Load(key, typeof(Source));
        while (!handle.IsDone) await MainThread.NextFrame();
        return handle.Result as Source ?? throw new FileNotFoundException(handle.Error);
    }
}
