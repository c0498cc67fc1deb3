namespace CopperKettle.Trying;

using System.Globalization;

static class FairRules
{
    static readonly string[] fairs = ["CardFlipEvent/CardFlipEvent", "CardFlipEvent/CardFlipFreeEvent", "WheelRollEvent/WheelRollEvent"];

    public static readonly Rule[] All =
    [
        new("the weekly fairs follow each other with a break, never two at once", tables =>
            Rule.Neighbours(fairs.SelectMany(name => tables[name]), (a, b) => Moment(a, "end") < Moment(b, "start")).Concat(fairs.SelectMany(name => tables[name]).Where(row => Moment(row, "start") >= Moment(row, "end")))),
        new("each step of a card game lists its prizes in the order of their kinds, and there are at least four", tables =>
            from row in fairs.Take(2).SelectMany(name => tables[name])
            let kinds = row["ballRewards"].All.Select(kind => kind.Id).ToArray()
            where kinds.Length < 4 || row["stepRewards"].All.Any(step => !step["list"].All.Select(kind => kind.Id).SequenceEqual(kinds))
            select row),
        new("Lantern Night has prizes for each of its steps", tables =>
            tables[fairs[0]].Where(row => row["stepRewards"].All.Length != row["freeSteps"].Number + row["paidSteps"].Number)),
        new("a week of daily chests pays a whole Lantern Night", tables =>
        {
            var flames = tables.Find("GameTask/GameTaskGroup", "Daily Tasks")["chestRewards"].Pairs.Where(reward => reward.Arguments[0] == "CardFlipEvent").Sum(reward => Rule.Number(reward.Arguments[1]));
            return tables[fairs[0]].Where(row => flames * 7 < row["claimPrice"].Number);
        }),
        new("the wheel has 18 fields, and a shelf of offers for each place at the stall", tables =>
            from row in tables[fairs[2]]
            let fields = row["wheelRewardsGroups"].All.SelectMany(part => part["rewards"].All).Select(field => field["slot"].Number)
            where !fields.Order().SequenceEqual(Enumerable.Range(0, 18).Select(place => (double)place))
                || !row["shopOffersGroups"].Texts.SequenceEqual(row["shopOffersGroupRewards"].All.Select(shelf => shelf.Id)) || row["rollPrice"].Number < 1
            select row),
        new("the light show's own gifts pay for every level of friendship, and its acts count from 1", tables =>
            from row in tables["TappingEvent/TappingEvent"]
            let given = row["pleasureLevels"].Pairs.Where(reward => reward.Id == "TappingEventIntimacy").Sum(reward => Rule.Number(reward.Arguments[1]))
            where !Rule.Counts(row["pleasureLevels"].All.Select(act => act["level"].Number)) || given < row["intimacyLevels"].All.Sum(level => level["costForLevelUp"].Number)
            select row),
        new("the Long Road's stops rise, and its missions reach the last one with some to spare", tables =>
            from row in tables["GameEvent/GameEvent"]
            let stops = row["rewards"].All.Select(stop => stop["needed"].Number).ToArray()
            let miles = row["weeklyTasks"].All.SelectMany(week => week["gameTasks"].All).SelectMany(chain => chain["list"].Texts).Sum(id => Rule.Number(tables.Find("GameTask/GameTask", id)["reward"].Arguments[0]))
            where !Rule.Rises(stops) || miles < stops[^1] * 1.05
            select row),
    ];

    static double Moment(Row row, string which)
    {
        var day = Array.IndexOf(["Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"], row[$"{which}Day"].Text);
        var hour = TimeSpan.Parse(row[$"{which}Time"].Text, CultureInfo.InvariantCulture).TotalHours;
        // A fair that ends on Monday at midnight ends with the week.
        return which == "end" && day == 0 && hour == 0 ? 7 * 24 : day * 24 + hour;
    }
}
