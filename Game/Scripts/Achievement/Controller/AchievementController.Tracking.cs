/*
 * Turns events of the other controllers into achievement stats. WhenCreated subscribes to them,
 * and OnGameStarted brings the stats up to date before it opens the gate that Track checks. After
 * that each event sets, raises or adds to a stat, and the counting methods of the other half find
 * the tiers reached. Set is for values read from the current state, raise for records that must
 * not fall, add for running totals.
 */
namespace NSAchievement;

using NSAchievement.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCounter;
using NSCounter.Save;
using NSCraft;
using NSCraft.Model;
using NSCraft.Save;
using NSCustomer;
using NSCustomer.Save;
using NSExpansion;
using NSMapObject;
using NSMapObject.Save;
using NSQuest;
using NSQuest.Save;
using NSRack;
using NSRack.Save;
using NSResourceBin;
using NSResourceBin.Save;
using NSTrunk;
using NSTrunk.Save;
using NSTutorial;
using NSWorker;
using NSWorker.Save;

/// <summary>What others tell, as numbers.</summary>
public sealed partial class AchievementController
{
    /// <summary>They come with the first hour.</summary>
    static readonly string[] starterHeroIds = ["Colette", "Emma", "Blair", "Virid"];

    static ProfileData Data => Profile.Instance.ProfileData!;

    protected override void WhenCreated()
    {
        // The observer methods below are reached through these attachments, so a handler for
        // another controller's event needs its controller in this list.
        GameController.Instance.Attach(this);
        TutorialController.Instance.Attach(this);
        PlayerLevelController.Instance.Attach(this);
        CurrenciesController.Instance.Attach(this);
        CustomerController.Instance.Attach(this);
        CraftController.Instance.Attach(this);
        QuestController.Instance.Attach(this);
        WorkerController.Instance.Attach(this);
        RackController.Instance.Attach(this);
        TrunkController.Instance.Attach(this);
        ResourceBinController.Instance.Attach(this);
        CounterController.Instance.Attach(this);
        ExpansionController.Instance.Attach(this);
    }

    /// <summary>Counting must never stop a sale.</summary>
    void Track(Action count)
    {
        // Events before the start are dropped: state stats are recomputed in OnGameStarted anyway,
        // and a failing count stays inside the guard.
        if (started) Guard.Run(this, "achievements", count);
    }

    [ObserverMethod]
    void OnGameStarted() => Guard.Run(this, "achievements", () =>
    {
        if (!AchievementHolder.Initialized)
        {
            // Marked only after the backfill has run through. If it fails, a later start repeats
            // it, which counts nothing twice because RaiseStat keeps the larger value instead of
            // adding.
            BackfillCumulativeStats();
            AchievementHolder.MarkInitialized();
        }
        // Runs while started is still false, so tiers reached by the loaded state are stored
        // without a completion notice for each. SyncPlatform then unlocks them on the platform in
        // one go.
        RecomputeStateStats();
        started = true;
        SyncPlatform();
        NotifyAll("OnAchievementsChanged");
    });

    /// <summary>Once: what was done before there were achievements.</summary>
    void BackfillCumulativeStats()
    {
        var counted = Data.AnalyticsHolder;
        RaiseStat(AchievementStat.GoldEarned, counted.EarnedGoldFromSellingItems);
        // Widened to long before summing, so the total is not bound to the range of int.
        RaiseStat(AchievementStat.ItemsCrafted, Data.Craft.Blueprints.Sum(holder => (long)holder.CraftCount));
        RaiseStat(AchievementStat.QuestsCleared, counted.QuestCompletedCount);
        RaiseStat(AchievementStat.EnergySpent, counted.EnergySpendCount);
        RaiseStat(AchievementStat.CommonResourcesSpent, counted.ResourcesSpentCount);
        RaiseStat(AchievementStat.UncommonResourcesSpent, counted.ComponentSpendCount);
    }

    /// <summary>
    /// Reads the stats that follow from the present state of the shop, so it can be repeated at
    /// will; running totals are left alone.
    /// </summary>
    void RecomputeStateStats()
    {
        SetStat(AchievementStat.TutorialCompleted, TutorialController.Instance.TutorialHolder.IsFinished ? 1 : 0);
        SetStat(AchievementStat.MerchantLevel, PlayerLevelController.Instance.CurrentLevel);
        UpdateHeroStats();
        UpdateWorkerStats();
        UpdateBlueprintStats();
        // A shop without expansions counts as level 1.
        SetStat(AchievementStat.ExpansionLevel, Data.ExpansionHolder.ExpansionCount + 1);
        // Levels count from zero here, so a piece at Level 0 gives 1. DefaultIfEmpty supplies 0
        // when there is no such piece, where Max would throw.
        RaiseStat(AchievementStat.HighestFurnitureLevel, MapObjectFacade.AllMapObjectInstances.OfType<MapObjectLevelInstance>().Select(piece => piece.Level + 1).DefaultIfEmpty().Max());
    }

    void UpdateHeroStats()
    {
        var hired = Data.Quests.QuestHeroes.All;
        // Starter heroines are left out of the number hired, but they do count for the highest
        // level below.
        SetStat(AchievementStat.HeroinesHired, hired.Count(hero => !starterHeroIds.Contains(hero.GetID())));
        RaiseStat(AchievementStat.HighestHeroineLevel, hired.Select(hero => hero.Level?.level ?? 0).DefaultIfEmpty().Max());
    }

    void UpdateWorkerStats() => SetStat(AchievementStat.WorkersHired, Data.Workers.WorkerInstances.Count);

    void UpdateBlueprintStats()
    {
        var known = Data.Craft.Blueprints;
        SetStat(AchievementStat.BlueprintsResearched, known.Count);
        // Counts distinct types, not blueprints: two swords and a bow give 2. Holders whose
        // blueprint the repository lacks yield null, which OfType drops.
        SetStat(AchievementStat.ItemTypesUnlocked, known.Select(holder => BlueprintRepository.Instance.GetByID(holder.GetID())?.Type).OfType<string>().Distinct().Count());
    }

    [ObserverMethod] void OnFinishTutorial() => Track(() => SetStat(AchievementStat.TutorialCompleted, 1));
    [ObserverMethod] void OnLevelUp(PlayerLevel level) => Track(() => SetStat(AchievementStat.MerchantLevel, PlayerLevelController.Instance.CurrentLevel));
    /// <summary>
    /// Other currencies pass 0, which AddToStat ignores.
    /// </summary>
    [ObserverMethod] void OnPutCurrency(Currency currency) => Track(() => AddToStat(AchievementStat.GoldEarned, currency.GetID() == Gold.Id ? currency.Value : 0));
    [ObserverMethod] void OnTakeCurrency(Currency currency) => Track(() => AddToStat(AchievementStat.EnergySpent, currency.GetID() == Energy.Id ? currency.Value : 0));

    [ObserverMethod]
    void OnSellItem(CustomerInstance customer) => Track(() =>
    {
        AddToStat(AchievementStat.ItemsSold, 1);
        // Keeps the record: sales of 50, 200 and 120 leave 200.
        RaiseStat(AchievementStat.BiggestSingleSale, customer.SellGoldPrice.Value);
    });

    /// <summary>
    /// Items count at pickup, their ingredients already in OnCraftBlueprint, so the two kinds of
    /// stat move on different events.
    /// </summary>
    [ObserverMethod] void OnCraftedBlueprintPickup(CraftedBlueprint crafted) => Track(() => AddToStat(AchievementStat.ItemsCrafted, 1));

    [ObserverMethod]
    void OnCraftBlueprint(CraftedBlueprint crafted) => Track(() =>
    {
        // The cost comes from the player's own blueprint holder, which must exist. Its parts are
        // split by type below, and a part of neither type is not counted.
        var cost = Data.Craft.GetBlueprintHolder(crafted.Blueprint.GetID())!.GetResourcesCost();
        AddToStat(AchievementStat.CommonResourcesSpent, cost.OfType<BlueprintRecipeResource>().Sum(part => part.Amount));
        AddToStat(AchievementStat.UncommonResourcesSpent, cost.OfType<BlueprintRecipeComponent>().Sum(part => part.Amount));
    });

    [ObserverMethod] void OnBlueprintResearched(Blueprint blueprint) => Track(UpdateBlueprintStats);

    [ObserverMethod]
    void OnQuestRunSuccesfull(QuestRun run) => Track(() =>
    {
        AddToStat(AchievementStat.QuestsCleared, 1);
        AddToStat(AchievementStat.QuestComponents, run.ComponentReward);
    });

    [ObserverMethod] void OnBuyHero(QuestHero hero) => Track(UpdateHeroStats);
    /// <summary>
    /// Raised from this hero alone; a lower level than the stored record changes nothing, so the
    /// other heroes need no look.
    /// </summary>
    [ObserverMethod] void OnQuestHeroAddExperince(QuestHero hero) => Track(() => RaiseStat(AchievementStat.HighestHeroineLevel, hero.Level?.level ?? 0));
    [ObserverMethod] void OnWorkerUnlocked(WorkerInstance worker) => Track(UpdateWorkerStats);
    [ObserverMethod] void OnRackUpgraded(RackInstance piece) => Furniture(piece);
    [ObserverMethod] void OnTrunkUpgraded(TrunkInstance piece) => Furniture(piece);
    [ObserverMethod] void OnResourceBinUpgraded(ResourceBinInstance piece) => Furniture(piece);
    [ObserverMethod] void OnCounterUpgraded(CounterHolder piece) => Furniture(piece);
    [ObserverMethod] void OnClaimExpansion() => Track(() => SetStat(AchievementStat.ExpansionLevel, Data.ExpansionHolder.ExpansionCount + 1));

    /// <summary>
    /// Adds one as RecomputeStateStats does; both must use the same scale, or the record would
    /// shift at the next start.
    /// </summary>
    void Furniture(MapObjectLevelInstance piece) => Track(() => RaiseStat(AchievementStat.HighestFurnitureLevel, piece.Level + 1));
}
