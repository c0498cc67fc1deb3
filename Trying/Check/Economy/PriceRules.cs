namespace CopperKettle.Trying;

using Hollix;

static class PriceRules
{
    /// <summary>What a crystal is worth in gold at a player level.</summary>
    static readonly (double Level, double Gold)[] crystal = [(1, 8), (4, 20), (7, 50), (10, 100), (13, 160), (16, 250), (20, 400), (25, 700), (30, 1100)];

    /// <summary>The player level at which most is built in town for the first, second and so on of its prices. The first four are what play-weeks tells.</summary>
    static readonly double[] built = [8, 11, 13, 17, 19, 21, 23, 25, 28];

    static readonly string[] furniture = ["Rack/Rack", "Trunk/Trunk", "ResourceBin/ResourceBin", "Counter/Counter"];

    public static readonly Rule[] All =
    [
        new("furniture has three stages of three levels; prices and room never shrink", tables =>
            from row in furniture.SelectMany(name => tables[name])
            let levels = Levels(row).ToArray()
            where !row["stages"].All.Select(stage => stage.Id).SequenceEqual(["Stage 1", "Stage 2", "Stage 3"]) || levels.Length != 9 || levels[0]["goldCost"].Number != 0
                || !Rule.NeverFalls(row["extraPurchasePrices"].Numbers)
                || ((string[])["goldCost", "crystalCost", "upgradeTime", "merchantLevel", "width", "height", "storageCap", "inventoryCap", "energyCap", "saleEnergy"])
                    .Any(field => !Rule.NeverFalls(levels.Select(level => level[field].Number)))
            select row),
        new("a decoration's drawing has a data-footprint of its width and height", tables => tables["Decoration/Decoration"].Where(row =>
            Sprites.Find(row.Id) is { } drawing && (drawing.Footprint.X, drawing.Footprint.Y) != (row["width"].Number, row["height"].Number))),
        new("what stands in the shop has a size, and room in the first one", tables =>
            from row in tables["Decoration/Decoration"].Concat(furniture.SelectMany(name => tables[name]))
            let sizes = Levels(row).Select(level => (level["width"].Number, level["height"].Number)).DefaultIfEmpty((row["width"].Number, row["height"].Number))
            let room = tables["Expansion/Expansion"][0]
            where sizes.Any(size => Math.Min(size.Item1, size.Item2) < 1 || size.Item1 > room["width"].Number || size.Item2 > room["height"].Number)
            select row),
        new("a rack's places have ids of their own", tables =>
            tables["Rack/Rack"].Where(row => row["stages"].All.SelectMany(stage => stage["slots"].All).GroupBy(place => place.Id).Any(same => same.Count() > 1))),
        new("a bin asks for the building that makes its resource", tables =>
            from row in tables["ResourceBin/ResourceBin"]
            let building = tables.Find("InGameResource/Resource", row["resourceId"].Text)["buildingId"].Text
            where Levels(row).Any(level => level["requiredBuilding"].Id != building)
            select row),
        new("plots are numbered by their place in the table, and each makes room", tables =>
            tables["Expansion/Expansion"].Where((row, i) => row.Id != $"{i}").Concat(Rule.Neighbours(tables["Expansion/Expansion"], (a, b) => a["capacity"].Number < b["capacity"].Number))),
        new("plots don't overlap", tables =>
            from row in tables["Expansion/Expansion"]
            from other in tables["Expansion/Expansion"].TakeWhile(other => other != row)
            where Meet(row, other, "x", "width") && Meet(row, other, "y", "height")
            select row),
        new("levels begin at 0, count without gaps and rise", tables =>
            ((string[])["PlayerLevel/PlayerLevel", "Worker/WorkerLevel", "Quest/HeroLevel"]).SelectMany(name =>
                tables[name].Take(1).Where(row => row["neededToLevel"].Number != 0)
                    .Concat(Rule.Neighbours(tables[name], (a, b) => a["level"].Number + 1 == b["level"].Number && a["neededToLevel"].Number < b["neededToLevel"].Number)))),
        new("nobody gets weaker or slower with a new level", tables =>
            Rule.Neighbours(tables["Quest/HeroLevel"], (a, b) => a["basePower"].Number <= b["basePower"].Number && a["maxGearTear"].Number <= b["maxGearTear"].Number)
                .Concat(Rule.Neighbours(tables["Worker/WorkerLevel"], (a, b) => a["craftingSpeedBonus"].Number >= b["craftingSpeedBonus"].Number))),
        new("a design is made for the floor or for the walls", tables => tables["ShopCustomization/ShopCustomization"].Where(row => row["type"].Text is not ("Floor" or "WallFrame"))),
        new("what crystals buy, gold buys too, and the prices agree with the worth of a crystal at that level", tables =>
            Priced(tables).Where(price => price.Crystals > 0 && price.Gold / price.Crystals / Worth(price.Level) is < 0.5 or > 2).Select(price => price.Row)),
        new("rush prices begin at 0 seconds with at least one crystal, and never fall", tables =>
            tables["TimeToCrystal/TimeToCrystal"].Take(1).Where(row => row["time"].Number != 0 || row["crystal"].Number < 1)
                .Concat(Rule.Neighbours(tables["TimeToCrystal/TimeToCrystal"], (a, b) => a["time"].Number < b["time"].Number && a["crystal"].Number <= b["crystal"].Number))),
        new("the list of a new level names what opens at that level", tables =>
            from row in tables["Quest/Quest"].Select(quest => (Row: quest, Level: quest["levelRequired"].Number))
                .Concat(((string[])["Decoration/Decoration", "ShopCustomization/ShopCustomization"]).SelectMany(name => tables[name]).Select(thing => (Row: thing, Level: thing["merchantLevel"].Number)))
                .Concat(tables["Building/Building"].SelectMany(building => building["prerequisites"].All.Where(need => need.Id == "ShopLevel").Select(need => (Row: building, Level: Rule.Number(need.Arguments[0])))))
            where row.Level > 1 && !tables["PlayerLevel/PlayerLevel"].Any(level => level["level"].Number == row.Level && level["unlockedItems"].All.Any(item => item["text"].Text == row.Row.Id))
            select row.Row),
    ];

    static bool Meet(Row a, Row b, string place, string size) =>
        a["originTile"][place].Number < b["originTile"][place].Number + b[size].Number && b["originTile"][place].Number < a["originTile"][place].Number + a[size].Number;

    static IEnumerable<Part> Levels(Row row) => row["stages"].All.SelectMany(stage => stage["list"].All);

    static IEnumerable<(Row Row, double Level, double Gold, double Crystals)> Priced(Tables tables) =>
        ((string[])["Expansion/Expansion", "Craft/CraftingSlot", "Quest/QuestSlot"]).SelectMany(name => tables[name])
            .Select(row => (row, row["levelRequired"].Number, row["goldCost"].Number, row["crystalCost"].Number))
            .Concat(tables["Quest/Quest"].Select(row => (row, row["levelRequired"].Number, row["goldCost"].Number, row["crystalPrice"].Number)))
            .Concat(tables["Building/BuildingTicks"].Zip(built, (row, level) => (row, level, row["goldPrice"].Number, row["crystalPrice"].Number)))
            .Concat(furniture.Take(3).SelectMany(name => tables[name]).SelectMany(row => Levels(row).Select(level => (row, level["merchantLevel"].Number, level["goldCost"].Number, level["crystalCost"].Number))));

    static double Worth(double level)
    {
        for (var i = 1; i < crystal.Length; i++)
            if (level <= crystal[i].Level)
                return double.Lerp(crystal[i - 1].Gold, crystal[i].Gold, Math.Max(0, level - crystal[i - 1].Level) / (crystal[i].Level - crystal[i - 1].Level));
        return crystal[^1].Gold;
    }
}
