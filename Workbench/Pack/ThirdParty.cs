namespace CopperKettle.Workbench;

using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Xml.Linq;
using CopperKettle.Hosting;

/// <summary>
/// Whose work the game is made with, and under which licences. The list comes from the packages themselves, so it stays true;
/// few of them bring the text of their licence along, so those are kept in <c>Licences</c>.
/// </summary>
static class ThirdParty
{
    sealed record Work(string Name, string Copyright, string Licence, bool Instead = false);

    static readonly JsonSerializerOptions json = new() { ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, PropertyNameCaseInsensitive = true };

    static string Texts => Path.Combine(GameHost.ProjectFolder!, "Workbench", "Pack", "Licences");

    /// <param name="built">The published program, whose list of packages is read.</param>
    public static void Write(string file, string built)
    {
        var inside = JsonSerializer.Deserialize<Dictionary<string, Work[]>>(File.ReadAllText(Path.Combine(Texts, "inside.json")), json)!;
        var (works, texts) = (new List<Work>(), new SortedDictionary<string, string>(StringComparer.Ordinal));
        foreach (var (name, folder) in Packages(built))
        {
            var others = inside.GetValueOrDefault(name) ?? [];
            if (!others.Any(other => other.Instead)) works.Add(Read(name, folder, texts));
            works.AddRange(others);
        }
        foreach (var licence in works.Select(work => work.Licence).Distinct().Where(licence => !texts.ContainsKey(licence)))
            texts[licence] = File.ReadAllText(Path.Combine(Texts, $"{licence}.txt"));

        var page = new StringBuilder("Copper Kettle is made with the work of others. Thank you!\n\n");
        foreach (var work in works) page.Append(CultureInfo.InvariantCulture, $"{work.Name}\n    {work.Copyright}\n    Licence: {work.Licence}\n");
        foreach (var (licence, text) in texts) page.Append(CultureInfo.InvariantCulture, $"\n\n{new string('=', 80)}\n{licence}\n{new string('=', 80)}\n\n{text.ReplaceLineEndings("\n").Trim()}\n");
        File.WriteAllText(file, page.ToString());
    }

    /// <summary>Name and folder of each, the runtime included.</summary>
    static IEnumerable<(string Name, string Folder)> Packages(string built)
    {
        using var list = JsonDocument.Parse(File.ReadAllText(Path.Combine(built, "CopperKettle.deps.json")));
        var store = Environment.GetEnvironmentVariable("NUGET_PACKAGES") ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".nuget", "packages");
        foreach (var library in list.RootElement.GetProperty("libraries").EnumerateObject())
        {
            var kind = library.Value.GetProperty("type").GetString();
            if (kind is not ("package" or "runtimepack")) continue;
            var name = library.Name.Split('/')[0].Replace("runtimepack.", "");
            yield return (name, Path.Combine(store, name.ToLowerInvariant(), library.Name.Split('/')[1].ToLowerInvariant()));
        }
        // Its files are taken, not its program, so the list doesn't have it.
        yield return ("Uno.Fonts.OpenSans", "");
    }

    static Work Read(string name, string folder, SortedDictionary<string, string> texts)
    {
        var about = XDocument.Load(Directory.GetFiles(folder, "*.nuspec")[0]).Root!.Elements().First();
        string Value(string element) => about.Elements().FirstOrDefault(part => part.Name.LocalName == element)?.Value ?? "";
        var licence = about.Elements().FirstOrDefault(part => part.Name.LocalName == "license");
        var own = Directory.GetFiles(folder).Where(file => Path.GetFileName(file).ToUpperInvariant() is "LICENSE" or "LICENSE.TXT" or "THIRD-PARTY-NOTICES.TXT").Order().ToList();
        var terms = licence?.Attribute("type")?.Value == "expression" ? licence.Value : $"{name}, own text";
        // Runtimes tell in long lists what they are made of.
        if (terms.EndsWith("own text", StringComparison.Ordinal) || own.Count > 1)
        {
            terms = $"{name}, own text";
            texts[terms] = string.Join("\n\n", own.Select(File.ReadAllText));
        }
        return new($"{name} {Path.GetFileName(folder)}", Value("copyright") is { Length: > 0 } copyright ? copyright : $"Copyright {Value("authors")}", terms);
    }
}
