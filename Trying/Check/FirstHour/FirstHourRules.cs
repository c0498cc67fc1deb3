namespace CopperKettle.Trying;

/// <summary>
/// What the tutorial relies on in the tables: prices that are there when they are asked for, cards that the hand can find, room for what
/// is given. Somebody who changes a price hears of it here, and no newcomer gets stuck.
/// </summary>
abstract class FirstHourRules
{
    readonly List<string> mistakes = [];

    public static IEnumerable<string> Mistakes() =>
        new FirstHourRules[] { new FirstCrafts(), new FirstSales(), new FirstPurchases(), new FirstQuest(), new FirstStories() }.SelectMany(rules => rules.Check());

    IEnumerable<string> Check()
    {
        Look();
        return mistakes;
    }

    protected abstract void Look();

    /// <param name="table">As "Craft/Blueprint".</param>
    protected void Must(bool holds, string table, string what)
    {
        if (!holds) mistakes.Add($"{table.Replace("/", "/Tables/")}.json: the tutorial needs that {what}");
    }
}
