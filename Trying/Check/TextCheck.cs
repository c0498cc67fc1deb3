namespace CopperKettle.Trying;

using System.Text.RegularExpressions;
using CopperKettle.Backend;
using Hollix;
using NSLocalization.View;
using Quillet;

/// <summary>Every language says the same: each text is there in all of them, and none has lost a figure or a name on the way.</summary>
static partial class TextCheck
{
    public static IEnumerable<string> Mistakes(ContentSnapshot content)
    {
        foreach (var key in content.Texts.SelectMany(language => language.Value.Keys).Distinct())
        {
            var known = content.Texts["en"].GetValueOrDefault(key) ?? content.Texts.Values.First(texts => texts.ContainsKey(key))[key];
            foreach (var (language, texts) in content.Texts)
            {
                if (texts.GetValueOrDefault(key) is not { Value.Length: > 0 } text) yield return $"{known.File}:{known.Line}: \"{key}\" has no text in '{language}'";
                else if (Values(text) != Values(known))
                    yield return $"{text.File}:{text.Line}: \"{key}\" has {Values(text)}, but {Values(known)} in {known.File}:{known.Line}";
            }
        }
    }

    /// <summary>What else a language needs to be chosen and read.</summary>
    public static IEnumerable<string> Unfinished(ContentSnapshot content)
    {
        string[] offered = [.. Scenes.All<LanguageCard>(includeInactive: true).Select(card => card.Object.Name)], drawn = [.. FontPackages.Instance.AllLanguages];
        foreach (var language in content.Texts.Keys.Union(offered).Union(drawn))
        {
            if (!content.Texts.ContainsKey(language)) yield return $"Language/Texts: there is no {language}.json";
            if (!offered.Contains(language)) yield return $"Language/Templates/LanguagesPanel.xml:1: no card offers '{language}'";
            if (!drawn.Contains(language)) yield return $"{SourcePlace.Of(typeof(FontPackages).GetConstructors()[0])}: no font is listed for '{language}', so its card chooses English";
            if (language != StoryLocalization.Source && !StoryFiles.HasLanguage(language)) yield return $"Story/Localization: there are no stories in '{language}'";
        }
    }

    static string Values(ContentText text) => string.Join(' ', Value().Matches(text.Value).Select(match => match.Value).Distinct().Order().DefaultIfEmpty("no value"));

    [GeneratedRegex(@"@arg\d+")]
    private static partial Regex Value();
}
