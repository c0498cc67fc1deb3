namespace CopperKettle.Trying;

using System.Reflection;
using System.Text.RegularExpressions;
using CopperKettle.Hosting;
using NSCopperKettle.Model;

/// <summary>Everything that tables name with arguments: rewards, conditions, tasks, skills and the like, as their classes explain themselves.</summary>
public static class Kinds
{
    static readonly Type[] all = [.. typeof(Property).Assembly.GetTypes().Where(type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(Property)))];

    internal static IEnumerable<string> Unexplained => all.Where(kind => kind.GetCustomAttribute<UsageAttribute>() == null).Select(kind => $"{SourcePlace.Of(kind.GetConstructors()[0])}: {kind.Name} doesn't say how tables use it: [Usage(\"its|arguments\", \"What it gives, wants or does.\")]");

    /// <summary>Too many arguments, too few, or a number that a comma makes a hundred times larger.</summary>
    internal static string? MistakeIn(Property built, string arguments)
    {
        if (built.GetType().GetCustomAttribute<UsageAttribute>() is not { } usage) return null;
        var (names, given) = (usage.Arguments.Split('|', StringSplitOptions.RemoveEmptyEntries), arguments.Split('|', StringSplitOptions.RemoveEmptyEntries));
        if (given.Length > names.Length || given.Length < names.Count(name => name[0] != '[')) return $"is written \"{usage.Arguments}\", not \"{arguments}\"";
        return given.FirstOrDefault(one => Regex.IsMatch(one, @"^-?\d+,\d+$")) is { } number ? $"has \"{number}\": a fraction is written with a point" : null;
    }

    /// <param name="word">In its name, family, arguments or meaning; empty for all.</param>
    public static int Show(string word)
    {
        var lines = Directory.GetFiles(GameHost.ContentFolder, "*.json", SearchOption.AllDirectories).Where(file => Path.GetFileName(Path.GetDirectoryName(file)) == "Tables").Order()
            .SelectMany(file => File.ReadLines(file).Select((text, i) => (Place: $"{Path.GetRelativePath(GameHost.ContentFolder, file)}:{i + 1}", Text: text))).ToArray();
        var found = (
            from kind in all
            let usage = kind.GetCustomAttribute<UsageAttribute>()
            where usage != null && $"{kind.Name} {FamilyOf(kind)} {usage.Arguments} {usage.Meaning}".Contains(word, StringComparison.OrdinalIgnoreCase)
            orderby FamilyOf(kind), kind.Name
            select (Kind: kind, usage)).ToArray();
        foreach (var family in found.GroupBy(one => FamilyOf(one.Kind)))
        {
            Console.WriteLine($"\n{family.Key}");
            foreach (var (kind, usage) in family)
            {
                var use = new Regex($"\"{kind.Name}\"(, \"\\w+\": \"(?<arguments>[^\"]*)\")?");
                var row = lines.FirstOrDefault(line => use.IsMatch(line.Text));
                Console.WriteLine($"  {kind.Name} {usage.Arguments}\n      {usage.Meaning}{(row.Text == null ? "" : $" \"{use.Match(row.Text).Groups["arguments"]}\" in {row.Place}")}");
            }
        }
        if (found.Length == 0) Console.WriteLine($"No kind has to do with \"{word}\".");
        return found.Length == 0 ? 1 : 0;
    }

    /// <summary>The class below Property that it comes from, or what it can be used as.</summary>
    static string FamilyOf(Type kind)
    {
        var family = kind;
        while (family.BaseType != typeof(Property)) family = family.BaseType!;
        return family != kind ? family.Name : kind.GetInterfaces()[0].Name[1..];
    }
}
