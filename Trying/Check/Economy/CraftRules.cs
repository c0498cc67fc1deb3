namespace CopperKettle.Trying;

static class CraftRules
{
    /// <summary>The player level at which the recipes of tier 1, 2 and so on are learned, as play-weeks tells.</summary>
    static readonly Dictionary<string, double[]> learned = new()
    {
        ["Sword"] = [1, 4, 8, 10],
        ["Armor"] = [1, 6, 10, 15],
        ["Robe"] = [1, 2, 9, 13],
        ["Bow"] = [7, 9, 13],
        ["Staff"] = [7, 8, 12],
        ["Ring"] = [5, 7, 12, 16],
    };

    public static readonly Rule[] All =
    [
        new("qualities begin with Basic and Fine, have no blanks in their ids, and their chances make exactly 100", tables =>
        {
            var rows = tables["Craft/BlueprintQuality"];
            return rows is [{ Id: "Basic" }, { Id: "Fine" }, _, ..] && rows.Sum(row => row["chance"].Number) == 100 ? rows.Where(row => row.Id.Contains(' ')) : rows.Take(1);
        }),
        new("milestones pay all the research scrolls on the way to every blueprint", Unaffordable),
        new("a blueprint is revealed by one of its own tier or the tier below", tables =>
            from row in tables["Craft/Blueprint"]
            from revealed in Discovered(row)
            let step = tables.Find("Craft/Blueprint", revealed)["tier"].Number - row["tier"].Number
            where step is < 0 or > 1
            select row),
        new("a recipe fits into two middling bins of each resource, one of tier 1 into a new bin", tables =>
            from row in tables["Craft/Blueprint"]
            from part in row["resourcesCost"].All
            let caps = tables["ResourceBin/ResourceBin"].Where(bin => bin["resourceId"].Text == part.Id).SelectMany(Levels).Select(level => level["storageCap"].Number).ToArray()
            where caps.Length < 4 || part.Value > (row["tier"].Number == 1 ? caps[0] : 2 * caps[3])
            select row),
        new("a find goes into a recipe that its finder knows: of tier 2 at most from the first island, 4 from the second, 6 from the third", tables =>
            from island in tables["Quest/Island"].Select((row, i) => (Quests: row["quests"].Texts, Tier: 2 * (i + 1)))
            from name in island.Quests
            let quest = tables.Find("Quest/Quest", name)
            where !tables["Craft/Blueprint"].Any(row =>
                row["tier"].Number <= island.Tier && row["componentCost"].All.Any(part => part.Id == quest["component"].Text))
            select quest),
        new("what is learned can be made: its finds and materials come from places that are open by then", tables =>
            from row in tables["Craft/Blueprint"]
            let levels = learned.GetValueOrDefault(row["type"].Text, [])
            where row["tier"].Number <= levels.Length
            let opened = row["componentCost"].All.SelectMany(part => tables["Quest/Quest"].Where(quest => quest["component"].Text == part.Id).Select(quest => quest["levelRequired"].Number))
                .Concat(row["resourcesCost"].All.Select(part => OpenedAt(tables.Find("Building/Building", tables.Find("InGameResource/Resource", part.Id)["buildingId"].Text))))
            where opened.Any(level => level > levels[(int)row["tier"].Number - 1])
            select row),
        new("items in a recipe come from blueprints of a lower tier", tables =>
            from row in tables["Craft/Blueprint"]
            from part in row["craftedItemsCost"].All
            where tables.Find("Craft/Blueprint", part.Id)["tier"].Number >= row["tier"].Number
            select row),
        new("every type has one tab, a place on the racks that everybody owns, and at least three buyers", tables =>
            from type in tables["Craft/Blueprint"].DistinctBy(row => row["type"].Text)
            let name = type["type"].Text
            let tabs = tables["Craft/BlueprintCategory"].Count(tab => tab["list"].Texts.Contains(name))
            let shown = ((string[])["Weapon Rack", "Armor Rack"]).Any(rack => tables.Find("Rack/Rack", rack)["stages"].All[0]["slots"].All.Any(place => place["list"].Texts.Contains(name)))
            where tabs != 1 || !shown || tables["Customer/Customers"].Count(heroine => Wishes(heroine).Contains(name)) < 3
            select type),
        new("within a tier nothing pays more than 1.5 times as much gold a minute at the workbench as another", tables =>
            from tier in tables["Craft/Blueprint"].GroupBy(row => row["tier"].Number)
            let least = tier.Min(Pace)
            from row in tier
            where Pace(row) > 1.5 * least
            select row),
        new("a tier is worth 2 to 5 times the one before, and takes longer to make for its gold", tables =>
            from low in tables["Craft/Blueprint"]
            from high in tables["Craft/Blueprint"]
            where high["type"].Text == low["type"].Text && high["tier"].Number == low["tier"].Number + 1
            where !(high["gold"].Number / low["gold"].Number is >= 2 and <= 5 && Pace(high) <= Pace(low) * 1.1)
            select high),
    ];

    static double OpenedAt(Row building) =>
        building["prerequisites"].All.Where(need => need.Id == "ShopLevel").Select(need => Rule.Number(need.Arguments[0])).DefaultIfEmpty(1).Max();

    static double Pace(Row row) => row["gold"].Number / row["craftingTime"].Number;
    static IEnumerable<Part> Levels(Row furniture) => furniture["stages"].All.SelectMany(stage => stage["list"].All);
    static IEnumerable<string> Wishes(Row heroine) => heroine["slots"].All.SelectMany(slot => slot["list"].All).SelectMany(group => group["list"].Texts);
    static IEnumerable<string> Discovered(Row blueprint) => blueprint["craftingUpgrades"].All.Select(step => step["property"]).Where(made => made.Id == "DiscoverBlueprint").Select(made => made["value"].Text);

    /// <summary>Researches the cheapest each time, and crafts it to its last milestone: each pays a scroll.</summary>
    static IEnumerable<Row> Unaffordable(Tables tables)
    {
        var known = new HashSet<string>(["Sword_1_1", "Armor_1_1", .. tables["Worker/Worker"].SelectMany(worker => worker["blueprintUnlocks"].Texts)]);
        var left = tables["Craft/Blueprint"].ToList();
        var scrolls = 0.0;
        while (left.Where(row => known.Contains(row.Id)).MinBy(row => row["researchScrolls"].Number) is { } next && next["researchScrolls"].Number <= scrolls)
        {
            left.Remove(next);
            scrolls += next["craftingUpgrades"].All.Length - next["researchScrolls"].Number;
            known.UnionWith(Discovered(next));
        }
        return left;
    }
}
