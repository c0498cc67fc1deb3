/*
 * Finds the rows by which the store breaks its promises: offers without rewards, golden rows that
 * an offer doesn't open, pools that don't come round evenly, odds that don't make 100. The queries
 * in All return the offending rows, and Rule turns them into messages. Most of them follow an
 * offer's id from another table into Offers/Offer, for which Rewards is the short way. Fits and
 * Odds hold the comparisons for draws, and they look at every object inside a row, because groups
 * and weights can stand at any depth.
 */
namespace CopperKettle.Trying;

using NSShopPromotions;

static class StoreRules
{
    /// <summary>
    /// Fields of Offers/IapSystem. Each name is also used with "Count" behind it, so a pool added
    /// here needs both fields in the table.
    /// </summary>
    static readonly string[] pools = ["dailyOffers", "weeklyOffers", "monthlyOffers"];

    /// <summary>
    /// Pool sizes have to be multiples of their counts: 6 offers with a count of 3 fit, 7 don't,
    /// and a count of 0 gives NaN, which is reported too. The daily pool is then cut into days of
    /// that size, in written order, and each day needs an offer at price 0, so moving an offer can
    /// break the rule. A crystal pack that gives 100 needs a "First " pack that gives 200; ids that
    /// already begin with "First " are spared the doubling. Odds of 60, 30 and 10 pass, while 0, 60
    /// and 40 fail because the first entry must be above 0.
    /// </summary>
    public static readonly Rule[] All =
    [
        new("a promotion leads to a page of the store", tables =>
            tables["ShopPromotions/ShopPromotions"].Where(row => row["shopCategory"].Text is { Length: > 0 } page && !ShopPromotionsController.HasPage(page))),
        new("every offer has rewards", tables => tables["Offers/Offer"].Where(row => row["rewards"].All.Length == 0)),
        new("nobody pays for energy, which is lost where the bar is full", tables =>
            tables["Offers/Offer"].Where(row => row["price"].Number > 0).Concat(tables["Gacha/Banner"])
                .Where(row => row.Part.Below.Any(reward => reward.Id == "CurrencyReward" && reward.Arguments[0] == "Energy"))),
        new("the offer of a golden row opens just this row", tables =>
            from golden in ((string Table, string Reward)[])[("SeasonPass/SeasonPass", "SeasonPassPremium"), ("DailyLoginRewards/DailyLoginRewards", "DailyLoginPremium")]
            from row in tables[golden.Table]
            let offer = row["premiumOfferId"].Text
            where offer.Length > 0 && !Rewards(tables, offer).Any(reward => reward.Id == golden.Reward)
            select row),
        new("the pools of the day, week and month share no offer and come round evenly", tables =>
            from row in tables["Offers/IapSystem"]
            let offers = pools.SelectMany(pool => row[pool].All).Select(offer => offer.Id).ToArray()
            where offers.Distinct().Count() != offers.Length || pools.Any(pool => row[pool].All.Length % row[$"{pool}Count"].Number != 0)
            select row),
        new("every day one offer is free", tables =>
            tables["Offers/IapSystem"].Where(row => row["dailyOffers"].All.Chunk((int)row["dailyOffersCount"].Number).Any(day => !day.Any(offer => tables.Find("Offers/Offer", offer.Id)["price"].Number == 0)))),
        new("crystal packs begin with a CurrencyReward so that patrons can get more, and the first one of each is double", tables =>
            from id in tables["Offers/IapSystem"][0]["subscriptionCrystalsModifierOffers"].Texts
            let first = Rewards(tables, id)[0]
            where first is not { Id: "CurrencyReward", Arguments: ["Crystal", _] }
                || !id.StartsWith("First ", StringComparison.Ordinal) && Rule.Number(Rewards(tables, $"First {id}")[0].Arguments[1]) != 2 * Rule.Number(first.Arguments[1])
            select tables.Find("Offers/Offer", id)),
        new("a trail's paid steps each have an offer of their own, which opens just this step", tables =>
            from row in tables["Offers/ChainOffer"]
            let steps = row["steps"].All.Select(step => step["offerId"].Text).Where(id => id.Length > 0).ToArray()
            where steps.Distinct().Count() != steps.Length || steps.Any(id => Rewards(tables, id) is not [{ Id: "ChainOfferPremium" } only] || only["value"].Text != id)
            select row),
        new("every group that can be drawn has rewards, and every group with rewards can be drawn", tables =>
            from row in ((string[])["Gacha/Banner", "WheelRollEvent/WheelRollEvent"]).SelectMany(name => tables[name])
            where row.Part.Below.Any(part => !Fits(part["rewardGroupWeight"], part["rewards"]) || !Fits(part["wheelGroups"], part["wheelRewardsGroups"]))
            select row),
        new("odds are whole numbers that make 100 and begin with one above 0", tables =>
            from row in ((string[])["Gacha/Banner", "CardFlipEvent/CardFlipEvent", "CardFlipEvent/CardFlipFreeEvent", "WheelRollEvent/WheelRollEvent"]).SelectMany(name => tables[name])
            where Odds(row).Any(odds => odds.Sum() != 100 || odds[0] <= 0 || odds.Any(chance => chance % 1 != 0))
            select row),
    ];

    /// <summary>
    /// Compares the ids sorted, so order doesn't matter but repeats do: A, B fits B, A, but neither
    /// A alone nor A, A, B. With nothing to draw it holds at once, since the callers ask it of
    /// every object in a row and most have no such fields.
    /// </summary>
    static bool Fits(Part drawn, Part groups) => drawn.All.Length == 0 || drawn.All.Select(group => group.Id).Order().SequenceEqual(groups.All.Select(group => group.Id).Order());

    /// <summary>
    /// Gives an empty array for an offer that doesn't exist. A caller that takes [0] of it throws,
    /// and Rule then reports that the sentence can't be told; the list pattern for trails simply
    /// doesn't match, and the row is reported.
    /// </summary>
    static Part[] Rewards(Tables tables, string offer) => tables.Find("Offers/Offer", offer)["rewards"].All;

    /// <summary>Lists of what is drawn by weight, wherever they stand in a row.</summary>
    static IEnumerable<double[]> Odds(Row row) =>
        from part in row.Part.Below
        from list in (Part[])[part["rewardGroupWeight"], part["wheelGroups"], part["list"], part["rewards"], part["chestRewards"]]
        let weights = list.All.Select(entry => entry["percentage"].IsNumber ? entry["percentage"] : entry["value"]).ToArray()
        where weights.Length > 0 && weights.All(weight => weight.IsNumber)
        select weights.Select(weight => weight.Number).ToArray();
}
