/*
 * Finds the rows by which task boards, seasons, achievements and calendars stop fitting together:
 * tokens given but not counted, prices out of reach, dates that leave a gap or overlap. Each rule
 * pairs a sentence with a query over the shared Tables, and the query returns the rows that break
 * it, so an empty result means that the sentence holds. Rule.Mistakes runs this list together with
 * those of the other rule classes and puts place and id before the sentence. The rules don't use
 * each other's results, so their order only sets the order of the messages.
 */
namespace CopperKettle.Trying;

using NSAchievement.Model;

static class ProgressRules
{
    /// <summary>
    /// A new rule has to select the bad rows, not the good ones. Where a query throws, as
    /// chests[^1] does for a board without chests, Rule reports that the sentence can't be told. Of
    /// a board's tasks the five that give least are summed: 10, 20, 30, 40, 50 and 60 coins make
    /// 150, so a last chest at 160 is reported. An achievement target that isn't above 0 becomes
    /// the largest double and can only stand last: 10, 50, -1 rises, 10, -1, 50 doesn't.
    /// </summary>
    public static readonly Rule[] All =
    [
        new("a token that tasks give is counted by a board or a season", tables =>
            from row in tables["GameTask/GameTaskGroup"]
            where row.Part.Pairs.Any(reward => reward.Id == "TokenReward" && !tables["GameTask/GameTaskGroup"].Concat(tables["SeasonPass/SeasonPass"]).Any(board => board["tokenId"].Text == reward.Arguments[0]))
            select row),
        new("a season counts a token that tasks give", tables =>
            from row in tables["SeasonPass/SeasonPass"]
            let given = tables["GameTask/GameTaskGroup"].SelectMany(board => board.Part.Pairs).Where(reward => reward.Id == "TokenReward")
            where !given.Any(reward => reward.Arguments[0] == row["tokenId"].Text)
            select row),
        new("five of a board's tasks open all its chests, whose prices rise", tables =>
            from row in tables["GameTask/GameTaskGroup"]
            let coins = row["tasks"].All.Select(task => task["rewards"].Pairs.Where(reward => reward.Arguments[0] == row["tokenId"].Text).Sum(reward => Rule.Number(reward.Arguments[1])))
            let chests = row["chestRewards"].All.Select(chest => chest["neededToLevel"].Number).ToArray()
            where coins.Order().Take(5).Sum() < chests[^1] || !Rule.Rises(chests)
            select row),
        new("boards count with coins of their own", tables => tables["GameTask/GameTaskGroup"].GroupBy(row => row["tokenId"].Text).SelectMany(same => same.Skip(1))),
        new("a season's levels count from 1 and rise, and three weeks of finished boards fill it", tables =>
        {
            // Sums the season coins of all tasks on one board, however deep the rewards stand. A
            // board that isn't found adds 0 instead of throwing, which lowers the total below.
            double Leaves(string board) => tables.Find("GameTask/GameTaskGroup", board)["tasks"].Pairs.Where(reward => reward.Arguments[0] == "Coin Season").Sum(reward => Rule.Number(reward.Arguments[1]));
            // With 10 coins on the daily board and 40 on the weekly one this is 240 + 140 = 380,
            // the highest price that the last level may have.
            var most = Leaves("Daily Tasks") * 24 + Leaves("Weekly Tasks") * 3.5;
            // One failed test is enough to report the season. Levels are compared in the order in
            // which they are written, so two swapped ones are found even if their numbers are
            // complete.
            return
                from row in tables["SeasonPass/SeasonPass"]
                let needed = row["levels"].All.Select(level => level["neededToLevel"].Number).ToArray()
                where !Rule.Counts(row["levels"].All.Select(level => level["level"].Number)) || !Rule.Rises(needed) || most < needed[^1]
                select row;
        }),
        new("a chain of achievements counts one thing that the game counts, its tiers count from 1 and their targets rise", tables =>
            from chain in tables["Achievement/Achievement"].GroupBy(row => row["chainId"].Text)
            // Below 0 means all that there are.
            where chain.DistinctBy(row => row["stat"].Text).Count() != 1 || !Enum.TryParse<AchievementStat>(chain.First()["stat"].Text, out _) || !Rule.Counts(chain.Select(row => row["tier"].Number))
                || !Rule.Rises(chain.Select(row => row["target"].Number is > 0 and var target ? target : double.MaxValue))
            select chain.First()),
        new("no task for playing asks for coins", tables =>
            from row in tables["GameTask/GameTask"]
            where row["gameTaskType"].Text == "BySubscriptionOffer"
                || row["gameTaskType"].Text == "ByIapOffer" && row["parameters"].Text.Split('|')[1].Split(',').Any(id => tables.Find("Offers/Offer", id)["price"].Number > 0)
            select row),
        new("a mission that others wait for can always be done: what is built and who is a friend comes to an end", tables =>
            tables["GameTask/GameTask"].Where(row => row["gameTaskType"].Text is "BuildingTick" or "GetAffinity")),
        new("on every day of the month one season, one gift calendar and one Long Road run, and never two", tables =>
            from name in (string[])["SeasonPass/SeasonPass", "DailyLoginRewards/DailyLoginRewards", "GameEvent/GameEvent"]
            let rows = tables[name]
            from row in Rule.Neighbours(rows.OrderBy(row => row["startDate"].Text, StringComparer.Ordinal), (a, b) => a["endDate"].Text == b["startDate"].Text)
            select row),
    ];
}
