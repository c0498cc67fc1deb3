namespace CopperKettle.Tests.Core;

using System.Collections;
using NSChainOffer;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft;
using NSDailyLogin;
using NSExpansion;
using NSIAP;
using NSMapObject;
using NSQuest;
using NSTownOrder;
using NSWheelRollEvent.Model;

/// <summary>Two systems on one computer, or a flat battery: for a while its clock runs ahead, and then it is right again.</summary>
public class WrongClockTests
{
    static ProfileData Data => Profile.Instance.ProfileData!;

    /// <summary>What ends on the calendar or with a show, and the days to the last of these ends.</summary>
    static readonly Dictionary<string, int> dated = new()
    {
        ["daily"] = 1,
        ["stamina"] = 1,
        ["Daily"] = 1,
        ["weekly"] = 7,
        ["shardDust"] = 7,
        ["cardFlip"] = 7,
        ["wheelRoll"] = 7,
        ["monthly"] = 31,
        ["season"] = 62,
    };

    [Theory]
    [InlineData(0.2)]
    [InlineData(1)]
    [InlineData(30)]
    [InlineData(365)]
    public void Who_played_with_a_clock_that_ran_ahead_plays_on(double days)
    {
        using var game = HeadlessGame.Start("late").OpenShop();
        game.CloseAndPlayOn(TimeSpan.FromDays(days));
        game.OpenShop();
        StartEverything();
        Buy(game, "Crystals 60");
        var crystals = Crystals;
        var before = Running(Data).ToDictionary();
        game.CloseAndPlayOn(TimeSpan.FromDays(-days));
        game.OpenShop();
        var after = Running(Data).ToDictionary();
        foreach (var (what, left) in before.Where(timer => !dated.Keys.Any(timer.Key.Contains) && timer.Value > 10))
            Assert.True(after.GetValueOrDefault(what) - left is > -5 and <= 0, $"{what}: {left} s became {after.GetValueOrDefault(what)} s");
        foreach (var (what, left) in after.Where(timer => !timer.Key.Contains("earlier")))
            Assert.True(left <= (dated.FirstOrDefault(end => what.Contains(end.Key)).Value is > 0 and var most ? most * 86400 : before[what]), $"{what}: {left} s");
        Assert.True(before.Count > 15);
        game.Until(() => Web.Running == 0, "the list of payments");
        game.Run(1);
        Assert.Equal(crystals, Crystals);
        game.AssertNoComplaints();
    }

    static long Crystals => CurrenciesController.Instance.GetValue(Crystal.Id);

    static void Buy(HeadlessGame game, string offer)
    {
        var before = Crystals;
        IAPController.Instance.StartBuyOffer(OfferRepository.Instance.GetByID(offer)!);
        game.Until(() => game.IsShown("VantoraDialog/content"), "the question");
        game.Tap("VantoraDialog/confirmButton");
        game.Until(() => Crystals > before, "what was bought");
    }

    static void StartEverything()
    {
        CurrenciesController.Instance.Put(Gold.ValueOf(1_000_000));
        CraftController.Instance.CraftItem(Data.Craft.Blueprints[0].Blueprint!);
        QuestController.Instance.StartQuest(Data.Quests.QuestInstances[0], [Data.Quests.QuestHeroes.GetQuestHero("Colette")!], null);
        Data.Quests.QuestHeroes.GetQuestHero("Emma")!.StartRestTime(900);
        ExpansionController.Instance.BuyExpansion(Gold.ValueOf(1));
        MapObjectController.Instance.StartUpgrade(Data.Racks.InShop[0]);
        TownOrderController.Instance.AcceptTownOrder();
    }

    /// <summary>All countdowns that are saved and haven't ended, in seconds.</summary>
    static IEnumerable<KeyValuePair<string, double>> Running(object part, string path = "")
    {
        foreach (var field in Json.FieldsOf(part.GetType()))
        {
            var value = field.GetValue(part);
            var place = $"{path}/{field.Name}";
            if (value is Timer { Initialized: true, Completed: false } timer) yield return new(place, timer.Remaining.TotalSeconds);
            var parts = value is IList list ? list.Cast<object?>() : [value];
            foreach (var (inner, i) in parts.Select((inner, i) => (inner, i)))
                if (inner is not (null or string or ValueType or Timer))
                    foreach (var found in Running(inner, $"{place}{i}")) yield return found;
        }
    }

    [Fact]
    public void What_was_paid_for_lasts_as_long_as_it_was_sold_for()
    {
        var month = TimeSpan.FromDays(30);
        using var game = HeadlessGame.Start("rich").OpenShop();
        Data.SubscriptionOfferHolder.StartSubscription(month.TotalSeconds);
        foreach (var days in (int[])[10, 365])
        {
            game.CloseAndPlayOn(TimeSpan.FromDays(days));
            game.OpenShop();
            if (days > 30)
            {
                Data.SubscriptionOfferHolder.StartSubscription(month.TotalSeconds);
                Data.MonthlyOfferHolder.BuyOffer(OfferRepository.Instance.GetByID(MonthlyOfferRepository.Instance.GetFirst()!.GetID())!);
            }
            game.CloseAndPlayOn(TimeSpan.FromDays(-days));
            game.OpenShop();
            Assert.InRange(Data.SubscriptionOfferHolder.Timer!.Remaining, month - TimeSpan.FromMinutes(1), month);
        }
        var gifts = Data.MonthlyOfferHolder.MonthlyOfferInstances.Single();
        var left = gifts.RewardsCount;
        game.Skip(TimeSpan.FromDays(1));
        Assert.Equal(left - 1, gifts.RewardsCount);
    }

    /// <summary>A flat battery takes the clock years back. Tables of that time know nothing of what was bought in this month.</summary>
    [Theory]
    [InlineData(120)]
    [InlineData(-9500)]
    public void What_was_bought_for_a_month_outlasts_days_in_another_year(double days)
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 6, 14, 10, 0, 0)).OpenShop();
        var (calendar, trail) = (DailyLoginRewardsRepository.Instance.GetActiveDailyRewards()!.GetID(), ChainOfferController.Instance.GetChainOffersToShow()[0].GetID());
        IAPController.Instance.BuyOffer(OfferRepository.Instance.GetByID("Golden Gifts")!);
        Data.ChainOfferHolder.MarkStepDone(ChainOfferRepository.Instance.GetByID(trail)!, 0);
        var road = Data.GameEventHolder.GameEventInstance!.GetID();
        Data.GameEventHolder.GameEventInstance.BuyPremium();
        Data.SubscriptionOfferHolder.StartSubscription(TimeSpan.FromDays(30).TotalSeconds);
        foreach (var later in (double[])[days, 1, 1, 1, 1, 1, -days - 5])
        {
            game.CloseAndPlayOn(TimeSpan.FromDays(later));
            game.OpenShop();
        }
        Assert.True(Data.DailyLoginRewardsHolder.IsPremiumPurchased(DailyLoginRewardsRepository.Instance.GetByID(calendar)!));
        Assert.True(Data.ChainOfferHolder.IsStepDone(ChainOfferRepository.Instance.GetByID(trail)!, 0));
        Assert.Equal((road, true), (Data.GameEventHolder.GameEventInstance!.GetID(), Data.GameEventHolder.GameEventInstance.IsPremium));
        // What ran out while the clock was ahead stays ended.
        Assert.Equal(days < 0, Data.SubscriptionOfferHolder.IsSubscribed);
    }

    /// <summary>It seemed to be Monday, and the fair to be over.</summary>
    [Fact]
    public void Anchors_are_there_for_the_rest_of_the_fair()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 5, 20, 10, 0, 0)).OpenShop();
        CurrenciesController.Instance.Put(new Currency(12, WheelRollEvent.RollCurrencyId));
        foreach (var days in (int[])[1, -1, 5])
        {
            game.CloseAndPlayOn(TimeSpan.FromDays(days));
            game.OpenShop();
            Assert.Equal(days == 5 ? 0 : 12, CurrenciesController.Instance.GetValue(WheelRollEvent.RollCurrencyId));
        }
    }

    /// <summary>Whoever pays for a step has the free ones behind it, also when the trail seemed to be over once.</summary>
    [Fact]
    public void A_trail_still_owes_its_free_steps()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 5, 14, 10, 0, 0)).OpenShop();
        var trail = ChainOfferController.Instance.GetChainOffersToShow()[0].GetID();
        foreach (var days in (int[])[120, -120, 0, 60])
        {
            game.CloseAndPlayOn(TimeSpan.FromDays(days));
            game.OpenShop();
            if (days == 0)
                for (var step = 0; step < 2; step++) ChainOfferController.Instance.BuyStep(ChainOfferRepository.Instance.GetByID(trail)!, step);
        }
        Assert.True(Data.ChainOfferHolder.IsStepDone(ChainOfferRepository.Instance.GetByID(trail)!, 2));
    }
}
