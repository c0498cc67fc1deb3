namespace CopperKettle.Backend;

using System.Globalization;
using System.Text.Json;

/// <summary>What the pages say, in the player's language or in English. They come before the game has loaded any texts of its own.</summary>
sealed class PageTexts
{
    readonly CultureInfo culture;
    readonly Dictionary<string, string> texts;

    PageTexts(string language, Stream file)
    {
        culture = CultureInfo.GetCultureInfo(language);
        texts = JsonSerializer.Deserialize<Dictionary<string, string>>(file)!;
    }

    public static PageTexts For(string language)
    {
        // A player who hasn't chosen a language yet reads the computer's.
        if (language is "" or "none") language = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;
        return Read(language) ?? Read("en")!;
    }

    static PageTexts? Read(string language) =>
        typeof(PageTexts).Assembly.GetManifestResourceStream($"Page.{language}.json") is { } file ? new(language, file) : null;

    public string this[string key, params object[] values] => string.Format(culture, texts[key], values);

    public string Number(int value) => value.ToString("N0", culture);
}
