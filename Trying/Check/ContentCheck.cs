namespace CopperKettle.Trying;

using System.Globalization;
using System.Text.RegularExpressions;
using CopperKettle.Backend;
using CopperKettle.Hosting;
using Hollix;

/// <summary>
/// Looks at everything in the content folder as the running game sees it: templates, tables, texts and pictures, and whether what
/// they name is there. Each mistake is told with its file and line.
/// </summary>
public static partial class ContentCheck
{
    /// <param name="contentFolder">Another one than the project's, in tests.</param>
    public static IReadOnlyList<string> Run(string? contentFolder = null)
    {
        var folder = contentFolder ?? GameHost.ContentFolder;
        string[] unreadable = [.. ReadableFiles.Mistakes(folder).Select(Alike)];
        if (unreadable.Length > 0) return unreadable;
        var content = new ContentSnapshot(folder, HeadlessGame.Today);
        return [.. content.Problems.Select(problem => problem.ToString()), .. InTheGame(content, folder).Select(mistake => Alike(Placed(mistake, folder))).Distinct()];
    }

    static string[] InTheGame(ContentSnapshot content, string folder)
    {
        HeadlessGame? game = null;
        try
        {
            game = HeadlessGame.Start(Profiles.Make("new", "en", null), content: folder);
            game.OpenShop();
            string[] unreadable = [.. game.Complaints.Select(line => UnreadRow(line, content)).OfType<string>()];
            return unreadable.Length > 0 ? unreadable : [.. Everything(content, folder), .. game.Complaints.Select(InGame)];
        }
        catch (Exception error)
        {
            // Mostly a template of the first screens, or how everything looks.
            string[] causes = game == null && error is not TemplateException ? [] : [.. TemplateMistakes(content, folder)];
            var cause = (error as AggregateException)?.InnerException ?? error;
            return causes.Length > 0 ? causes : [.. game?.Complaints ?? [], cause is InvalidDataException ? cause.Message : $"The shop doesn't open: {cause.Message}"];
        }
        finally
        {
            game?.Dispose();
            Templates.KnowsText = _ => true;
        }
    }

    static IEnumerable<string> Everything(ContentSnapshot content, string folder) =>
    [
        .. TextCheck.Unfinished(content), .. TextCheck.Mistakes(content),
        .. Sprites.Mistakes(), .. Shader.Mistakes(),
        .. TemplateMistakes(content, folder),
        .. new TableCheck(content, folder).Mistakes(),
        .. AsFarAsItGets("stories", () => StoryCheck.Mistakes(folder)),
        .. AsFarAsItGets("wishes", () => WishCheck.Mistakes(content)),
        .. AsFarAsItGets("blueprints", () => BlueprintCheck.Mistakes(content)),
        .. AsFarAsItGets("the first hour", FirstHourRules.Mistakes),
        .. AsFarAsItGets("the economy", () => Rule.Mistakes(content)),
        .. NameUse.Mistakes(content.Texts["en"].ContainsKey), .. SoundUse.Mistakes(folder), .. EventUse.Mistakes(), .. SavedFields.Mistakes(),
    ];

    /// <summary>A controller that no feature brings is made when it is first asked for, and the log has only its name.</summary>
    static string InGame(string complaint) => complaint.StartsWith("(singleton) ", StringComparison.Ordinal)
        ? $"{complaint[12..]} is asked for, but no feature lists it among its controllers" : $"In the running game: {complaint}";

    /// <summary>The game knows a row by its number only: "Craft/Blueprint.json, line 1, $.repository[3].gold: why".</summary>
    static string? UnreadRow(string complaint, ContentSnapshot content)
    {
        if (RowMistake().Match(complaint) is not { Success: true } found || !content.Tables.TryGetValue(found.Groups["table"].Value, out var table)) return null;
        return $"{table.File}:{table.RowLines.ElementAtOrDefault(int.Parse(found.Groups["row"].Value, CultureInfo.InvariantCulture))}: {found.Groups["field"].Value}: {found.Groups["why"].Value}";
    }

    [GeneratedRegex(@"^\[\w+\] (?<table>\S+\.json), line \d+, \$\.repository\[(?<row>\d+)\]\.?(?<field>.*?): (?<why>.*?)( Path:|$)", RegexOptions.Multiline)]
    private static partial Regex RowMistake();

    /// <summary>"folder/file(12): why" is written "file:12: why" here.</summary>
    static string Placed(string mistake, string folder) => Place().Replace(mistake.Replace(folder + Path.DirectorySeparatorChar, ""), "$1:$2: ");

    [GeneratedRegex(@"^(\S+\.\w+)\((\d+)\): ", RegexOptions.Multiline)]
    private static partial Regex Place();

    /// <summary>A file has the same name on every system.</summary>
    static string Alike(string mistake) =>
        mistake.IndexOf(':') is > 0 and var end ? mistake[..end].Replace(Path.DirectorySeparatorChar, '/') + mistake[end..] : mistake;

    /// <summary>These follow what rows name. Where that isn't there, the other mistakes must still be told: one of them is the cause.</summary>
    static List<string> AsFarAsItGets(string what, Func<IEnumerable<string>> rules)
    {
        var mistakes = new List<string>();
        try
        {
            foreach (var mistake in rules()) mistakes.Add(mistake);
        }
        catch (TemplateException)
        {
            // Told with the templates.
        }
        catch (Exception error)
        {
            mistakes.Add($"The check of {what} got no further, mostly because of another mistake: {error.GetType().Name}: {error.Message}");
        }
        return mistakes;
    }

    static IEnumerable<string> TemplateMistakes(ContentSnapshot content, string folder)
    {
        Templates.KnowsText = content.Texts["en"].ContainsKey;
        return Templates.Check().Concat(Animations.Check()).Select(error => $"{Path.GetRelativePath(folder, error.File)}:{error.Line}: {error.Text}");
    }
}
