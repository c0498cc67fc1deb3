namespace CopperKettle.Trying;

using CopperKettle.Backend;
using CopperKettle.Hosting;
using Hollix;

/// <summary>
/// Looks at everything in the content folder as the running game sees it: templates, tables, texts and pictures, and whether what
/// they name is there. Each mistake is told with its file and line.
/// </summary>
public static class ContentCheck
{
    /// <param name="contentFolder">Another one than the project's, in tests.</param>
    public static IReadOnlyList<string> Run(string? contentFolder = null)
    {
        var folder = contentFolder ?? GameHost.ContentFolder;
        var content = new ContentSnapshot(folder, HeadlessGame.Today);
        using var game = HeadlessGame.Start(Profiles.Make("new", "en", null), content: folder);
        var problems = content.Problems.Select(problem => problem.ToString());
        try
        {
            game.OpenShop();
        }
        catch (TimeoutException error)
        {
            // Mostly a template of the first screen.
            return [.. problems, .. TemplateMistakes(content, folder), .. game.Complaints, $"The shop doesn't open: {error.Message}"];
        }
        string[] unreadable = [.. game.Complaints.Where(line => line.Contains(".json"))];
        if (unreadable.Length > 0) return [.. problems, .. unreadable];
        return
        [
            .. problems,
            .. MissingTranslations(content),
            .. Sprites.Mistakes(), .. Shader.Mistakes(),
            .. TemplateMistakes(content, folder),
            .. new TableCheck(content, folder).Mistakes(),
            .. AsFarAsItGets("stories", () => StoryCheck.Mistakes(folder)),
            .. AsFarAsItGets("wishes", () => WishCheck.Mistakes(content)),
            .. AsFarAsItGets("blueprints", () => BlueprintCheck.Mistakes(content)),
            .. AsFarAsItGets("the first hour", FirstHourRules.Mistakes),
            .. AsFarAsItGets("the economy", () => Rule.Mistakes(content)),
            .. SoundUse.Mistakes(folder), .. EventUse.Mistakes(), .. SavedFields.Mistakes(),
            .. game.Complaints.Select(line => $"In the running game: {line}"),
        ];
    }

    /// <summary>These follow what rows name. Where that isn't there, the other mistakes must still be told: one of them is the cause.</summary>
    static List<string> AsFarAsItGets(string what, Func<IEnumerable<string>> rules)
    {
        var mistakes = new List<string>();
        try
        {
            foreach (var mistake in rules()) mistakes.Add(mistake);
        }
        catch (Exception error)
        {
            mistakes.Add($"The check of {what} got no further, mostly because of another mistake: {error.GetType().Name}: {error.Message}");
        }
        return mistakes;
    }

    static IEnumerable<string> MissingTranslations(ContentSnapshot content) =>
        from key in content.Texts.SelectMany(language => language.Value.Keys).Distinct().ToArray()
        from language in content.Texts
        where !language.Value.ContainsKey(key)
        let known = content.Texts.First(other => other.Value.ContainsKey(key)).Value[key]
        select $"{known.File}:{known.Line}: \"{key}\" has no text in '{language.Key}'";

    static IEnumerable<string> TemplateMistakes(ContentSnapshot content, string folder)
    {
        Templates.KnowsText = content.Texts["en"].ContainsKey;
        return Templates.Check().Concat(Animations.Check()).Select(error => $"{Path.GetRelativePath(folder, error.File)}:{error.Line}: {error.Text}");
    }
}
