namespace Quillet;

/// <summary>In which language the story is told; it may change in the middle of a line.</summary>
public sealed class StoryLocalization(StoryVariables variables)
{
    /// <summary>That of the scripts.</summary>
    public const string Source = "en";

    IReadOnlyDictionary<string, string> texts = new Dictionary<string, string>();
    string script = "";

    public string Selected { get; private set; } = Source;
    public event Action? Changed;

    public bool IsAvailable(string locale) => locale == Source || StoryFiles.HasLanguage(locale);

    public async Task Select(string locale)
    {
        if (locale == Selected) return;
        Selected = locale;
        await Read();
        Changed?.Invoke();
    }

    internal Task Open(string name)
    {
        script = name;
        return Read();
    }

    async Task Read()
    {
        var (locale, name) = (Selected, script);
        var read = locale == Source || name.Length == 0 ? new Dictionary<string, string>() : await StoryFiles.LoadTranslation(locale, name);
        if ((locale, name) == (Selected, script)) texts = read;
    }

    /// <summary>What has no translation stays as it is written.</summary>
    public string Text(string source) => variables.Fill(texts.GetValueOrDefault(source, source));

    /// <summary>On a label of the game, with the letters that the language needs.</summary>
    internal void Show(Label label, string source) => Templates.BindText(label, "@arg1", [Text(source)]);
}
