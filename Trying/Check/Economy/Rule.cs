namespace CopperKettle.Trying;

using System.Globalization;
using CopperKettle.Backend;

/// <summary>
/// A sentence that holds between the tables, because the game was balanced with it, and how to find the rows that break it. What it is
/// good for stands in Content/ECONOMY.md.
/// </summary>
sealed record Rule(string Sentence, Func<Tables, IEnumerable<Row>> Broken)
{
    public static IEnumerable<string> Mistakes(ContentSnapshot content)
    {
        var tables = new Tables(content);
        return
            from rule in (Rule[])[.. CraftRules.All, .. TownRules.All, .. PeopleRules.All, .. PriceRules.All, .. StoreRules.All, .. FairRules.All, .. ProgressRules.All]
            from mistake in rule.Mistakes(tables)
            select mistake;
    }

    string[] Mistakes(Tables tables)
    {
        try
        {
            return [.. Broken(tables).DistinctBy(row => row.Place).Select(row => $"{row.Place}: {(row.Id == "" ? "" : $"{row.Id}: ")}{Sentence}")];
        }
        catch (Exception error)
        {
            // Another check names the slip itself; the rules that don't depend on it still hold or don't.
            return [$"It can't be told whether {Sentence}: {error.Message}"];
        }
    }

    public static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Neighbours that don't stand as they should.</summary>
    public static IEnumerable<Row> Neighbours(IEnumerable<Row> rows, Func<Row, Row, bool> isFine) =>
        rows.Zip(rows.Skip(1)).Where(pair => !isFine(pair.First, pair.Second)).Select(pair => pair.Second);

    public static bool Rises(IEnumerable<double> numbers) => numbers.Zip(numbers.Skip(1)).All(pair => pair.First < pair.Second);
    public static bool NeverFalls(IEnumerable<double> numbers) => numbers.Zip(numbers.Skip(1)).All(pair => pair.First <= pair.Second);
    public static bool Counts(IEnumerable<double> numbers) => numbers.SequenceEqual(Enumerable.Range(1, numbers.Count()).Select(number => (double)number));
}
