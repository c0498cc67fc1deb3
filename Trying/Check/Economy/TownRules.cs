/*
 * Finds the rows by which the town's buildings don't fit what depends on them: resources and bins,
 * workers, customer classes, tick prices and town orders. The queries in All return the offending
 * rows for Rule to report. Several go through Home, which finds the building for an effect and
 * target by its first level alone; that is enough as long as the first rule holds, by which a
 * building keeps one effect and target through all its levels. One rule also looks into the
 * scenes, at plots that are switched off too.
 */
namespace CopperKettle.Trying;

using Hollix;
using NSBuilding.View;

static class TownRules
{
    /// <summary>
    /// The order of tests in the first rule matters: a building without levels has no effect at
    /// all, so the count differs from 1 and levels[0] is never reached. "Iron|5", "Iron|8" on
    /// levels 1 and 2 passes; the same amount twice, or another target on level 2, is reported. For
    /// town orders the last step must reach the last player level and the number of quests, or the
    /// highest values would have no step of their own.
    /// </summary>
    public static readonly Rule[] All =
    [
        new("a building has one kind of effect for one target, from level 1 without gaps, and it grows with every level", tables =>
            from row in tables["Building/Building"]
            let levels = row["buildingLevels"].All
            let effects = levels.Select(level => level["property"]).ToArray()
            where effects.DistinctBy(effect => (effect.Id, effect.Arguments[0])).Count() != 1 || !Rule.Counts(levels.Select(level => level["level"].Number))
                || !Rule.Rises(effects.Select(effect => Rule.Number(effect.Arguments[1]))) || levels[0]["neededToLevel"].Number != 0
            select row),
        new("every resource has one building that makes it, and one bin", tables =>
            from row in tables["InGameResource/Resource"]
            where Home(tables, "Production", row.Id) != row["buildingId"].Text || tables["ResourceBin/ResourceBin"].Count(bin => bin["resourceId"].Text == row.Id) != 1
            select row),
        new("what makes a resource shares a plot of the town: a bin's button leads only there", tables =>
            tables["InGameResource/Resource"].Where(row => !Scenes.All<MultiBuildingsView>(includeInactive: true).Any(plot => plot.BuildingsId.Contains(row["buildingId"].Text)))),
        new("every worker's workshop sets how far she comes", tables => tables["Worker/Worker"].Where(row => Home(tables, "MaxWorkerLevel", row.Id) != row["buildingId"].Text)),
        new("every class has a guild, and it costs nothing", tables =>
            tables["Customer/Customers"].Where(row => tables.Find("Building/Building", Home(tables, "MaxHeroTypeLevel", row["type"].Text)) is var guild && (guild.Id == "" || guild["goldCost"].Number > 0))),
        new("tick prices cover every tick up to the last level, and never fall", tables =>
        {
            var rows = tables["Building/BuildingTicks"];
            // The highest number of ticks that any level of any building asks for; the price
            // ranges have to reach it.
            var top = tables["Building/Building"].SelectMany(row => row["buildingLevels"].All).Max(level => level["neededToLevel"].Number);
            // Ranges must join without gap or overlap: after 0 to 9 comes one that begins at 10.
            // Prices may stay the same from one to the next, and it is the later row of a bad pair
            // that is reported.
            var broken = Rule.Neighbours(rows, (a, b) => a["ticks"]["max"].Number + 1 == b["ticks"]["min"].Number && a["goldPrice"].Number <= b["goldPrice"].Number);
            // Neighbours can't see the two ends, so they are tested here. The last row stands for
            // either end, even if it is the first range that doesn't begin at 0; if it is already
            // among the broken rows, Rule still names it once.
            return rows[0]["ticks"]["min"].Number == 0 && rows[^1]["ticks"]["max"].Number >= top ? broken : broken.Append(rows[^1]);
        }),
        new("town orders have answers for every player level and any number of quests, in rising order", tables =>
            tables["TownOrder/TownOrderSystem"].Where(row =>
                !Rule.Rises(row["shopLevelToCraftCounts"].All.Select(step => step["shopLevel"].Number)) || !Rule.Rises(row["unlockedQuestsToBlueprintTiers"].All.Select(step => step["unlockedQuestsCount"].Number)) ||
                row["shopLevelToCraftCounts"].All[^1]["shopLevel"].Number < tables["PlayerLevel/PlayerLevel"][^1]["level"].Number
                || row["unlockedQuestsToBlueprintTiers"].All[^1]["unlockedQuestsCount"].Number < tables["Quest/Quest"].Length)),
    ];

    /// <summary>
    /// The first building in table order wins, and "" means that there is none. A building without
    /// levels throws if the search gets that far, and the rule that asked is then reported as one
    /// that can't be told.
    /// </summary>
    static string Home(Tables tables, string effect, string target) =>
        tables["Building/Building"].FirstOrDefault(row => row["buildingLevels"].All[0]["property"] is var first && first.Id == effect && first.Arguments[0] == target)?.Id ?? "";
}
