namespace CopperKettle.Trying;

using Hollix;
using NSCopperKettle.Repository;

static class PeopleRules
{
    static readonly string[] occasions = ["positiveBarging", "negativeBarging", "positiveFlert", "negativeFlert", "PositiveCommentsViewItem", "NegativeCommentsViewItem"];

    public static readonly Rule[] All =
    [
        new("heroines wear kinds of goods that there are", tables =>
            from row in tables["Customer/Customers"]
            let worn = row["slots"].All.SelectMany(place => place["list"].All).SelectMany(wear => wear["list"].Texts).ToArray()
            where worn.Length == 0 || worn.Any(type => tables.Find("Craft/ItemTypeBasePrice", type).Id == "")
            select row),
        new("every heroine is somebody of Figures/Parts/people.json", tables => tables["Customer/Customers"].Where(row => !People.Exists(row.Id))),
        new("every heroine has a page in the diary", tables => tables["Customer/Customers"].Where(row => tables.Find("Diary/Girl", row.Id).Id == "")),
        new("a page of the diary has texts that end in _Title, _Race and _Bio", tables =>
            tables["Diary/Girl"].Where(row => ((string[])["_Title", "_Race", "_Bio"]).Any(end => LocalizationRepository.Instance.GetByID(row.Id + end) == null))),
        new("wishes bring shards of every heroine", tables =>
            from row in tables["Customer/Customers"]
            where !tables["Gacha/Banner"].SelectMany(banner => banner.Part.Pairs).Any(reward => reward.Id == "ShardReward" && reward.Arguments[0] == row.Id)
            select row),
        new("racks take kinds of goods that there are", tables =>
            from row in tables["Rack/Rack"]
            let taken = row["stages"].All.SelectMany(stage => stage["slots"].All).SelectMany(place => place["list"].Texts)
            where taken.Any(type => tables.Find("Craft/ItemTypeBasePrice", type).Id == "")
            select row),
        new("the groups of the gallery hold pictures that there are", tables =>
            from row in tables["Gallery/GalleryGroup"]
            where row["list"].Texts.Except(tables["Gallery/GalleryItem"].Select(item => item["storyId"].Text)).Any()
            select row),
        new("what customers say in passing has a text", tables =>
            tables["Customer/CustomerComments"].Where(row => row["list"].Texts.Any(key => LocalizationRepository.Instance.GetByID(key) == null))),
        new("customers know what to say on every occasion", tables =>
            tables["Customer/CustomerComments"].Take(occasions.All(id => tables.Find("Customer/CustomerComments", id).Id == id) ? 0 : 1)),
        new("shards of every rank can be exchanged", tables => tables["Customer/Customers"].Where(row => tables.Find("ShardsExchange/ShardsExchange", row["rarity"].Text).Id == "")),
        new("customers come sooner the more goods are shown, from 0 on without a gap", tables =>
            from row in tables["Customer/CustomerSystem"]
            let times = row["itemsOnRacksToSpawnTimes"].All
            where times[0]["min"].Number != 0 || times.Zip(times.Skip(1)).Any(pair => pair.First["max"].Number + 1 != pair.Second["min"].Number || pair.First.Value <= pair.Second.Value)
            select row),
        new("every heroine stands in one group of shards, which reaches for her and all her skills", tables =>
            from row in tables["Customer/Customers"]
            let system = tables["Quest/QuestSystem"][0]
            let groups = system["shardsToUnlock"].All.Where(shards => shards["heroes"].Texts.Contains(row.Id)).ToArray()
            let skills = row["skills"].All.Length
            where groups is not [var own] || own["shardsToUnlockSkill"].All.Length < skills || own["shardsToUnlockSkill"].All[^1].Number < own["shardsToUnlockHero"].Number
                || system["priceToUnlockSkills"].All.Length < skills
            select row),
        new("each of her places begins with \"breaking low\", and knows how easily things break", tables =>
            from row in tables["Customer/Customers"]
            let chances = tables["Quest/QuestSystem"][0]["gearBreakingPercentages"].All.Select(chance => chance.Id).ToArray()
            where row["slots"].All.Any(slot => slot["list"].All[0].Id != "breaking low" || slot["list"].All.Any(gear => !chances.Contains(gear.Id)))
            select row),
        new("a quest's next level asks no more than the boss before it did: nobody loses a quest by winning", tables =>
            from row in tables["Quest/Quest"]
            let levels = row["questLevels"].All
            where levels.Zip(levels.Skip(1)).Any(pair => pair.First["bossPowerSuccess"].Numbers.Zip(pair.Second["powerSuccess"].Numbers).Any(steps => steps.First < steps.Second))
            select row),
        new("better weather wins more often, and the last chance is certain", tables =>
            from row in tables["Quest/QuestSystem"]
            let chances = row["successPercentages"].Numbers
            where !Rule.Rises(chances) || chances.LastOrDefault() < 1
            select row),
        new("quest levels count from 1, pay a find, and their thresholds rise in as many steps as there are chances", tables =>
            from row in tables["Quest/Quest"]
            let chances = tables["Quest/QuestSystem"][0]["successPercentages"].All.Length
            let levels = row["questLevels"].All
            where !levels.Select(level => level["level"].Text).SequenceEqual(Enumerable.Range(1, levels.Length).Select(number => $"{number}"))
                || levels.Any(level => level["componentReward"]["min"].Number < 1 || level["fightsToBoss"].Number < 1)
                || levels.SelectMany(level => (Part[])[level["powerSuccess"], level["bossPowerSuccess"]]).Any(steps => steps.All.Length != chances || !Rule.Rises(steps.Numbers))
            select row),
        new("every quest stands on one island", tables => tables["Quest/Quest"].Where(row => tables["Quest/Island"].Count(island => island["quests"].Texts.Contains(row.Id)) != 1)),
        new("an island shows three quests", tables => tables["Quest/Island"].Where(row => row["quests"].All.Length != 3)),
    ];
}
