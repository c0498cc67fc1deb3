namespace CopperKettle.Trying;

using Hollix;
using NSBuilding;
using NSBuilding.Save;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCraft;
using NSCraft.View;
using NSExpansion;
using NSGameTask.Model;
using NSIAP;
using NSInventory.View;
using NSMapObject;
using NSMapObject.Save;
using NSQuest;
using NSQuest.Save;
using NSQuest.View;
using NSRack;
using NSResource;
using NSResourceBin;
using NSTrunk;
using NSWorker;
using Price = NSCopperKettle.Model.Gold;

/// <summary>What she looks after every few minutes. Where a window only asks "for this price?", she has said yes.</summary>
public sealed partial class Shopkeeper
{
    static bool CanPay(Currency price) => price.Value <= Gold;

    /// <summary>The cheapest new thing that is open to her: she saves for it before she improves what she has.</summary>
    static long NextNew
    {
        get
        {
            List<long> prices =
            [
                .. BuildingRepository.Instance.GetAll(IsNew).Select(row => row.GoldCost.Value),
                .. QuestRepository.Instance.GetAll(IsNew).Select(quest => quest.GoldCost.Value),
                .. Quests.QuestHeroes.UnboughtHeroes.Where(heroine => heroine.IsReadyToBuy).Select(heroine => heroine.Customer.HeroGoldPrice.Value),
            ];
            if (NextPlot is { } plot) prices.Add(plot.GoldCost.Value);
            if (Bench.NextCraftingSlot is { } place && place.levelRequired <= Level) prices.Add(place.goldCost);
            if (Quests.NextSlot is { } party && party.levelRequired <= Level) prices.Add(party.goldCost);
            return prices.Where(price => price > 0).DefaultIfEmpty().Min();
        }
    }

    /// <summary>Of furniture and workshops what gets better for less.</summary>
    static long NextBetter => Math.Min(
        MapObjectController.Instance.MapObjectUpgradeHolder.Upgrading ? long.MaxValue : NextFurniture?.LevelUpGoldCost.Value ?? long.MaxValue,
        NextHouse is { } house ? LevelPrice(house) : long.MaxValue);

    static bool IsSpare(Currency price) => Gold - price.Value >= NextNew;

    // ---- the shop

    /// <summary>Goods need room, and what a party brings home. Where goods pile up, showing more of them comes first.</summary>
    void AddTrunk()
    {
        var isFull = IsCrowded && NextRack == null || Quests.QuestInstances.Exists(quest => Goods.Components.Count(quest.Quest.Component) + quest.ComponentReward.Max > Goods.Components.Capacity);
        var trunk = TrunkRepository.Instance.GetFirst(row => row.InShopCount < row.MaxCount && CanPay(row.GoldPrice));
        if (isFull && trunk != null && !LacksBin) Place("racksTab", () => First<TrunkItem>(card => IsCalled(card, trunk.GetID())));
    }

    /// <summary>A material that nobody can keep.</summary>
    static bool LacksBin => ResourceRepository.Instance.GetAll().Any(row => Stock(row.GetID()) is { MaxCount: 0 });

    static NSResource.Save.ResourceInstance? Stock(string resource) => ResourceController.Instance.Resources.GetResourceInstance(resource);

    /// <summary>A bin for each material, a rack for each kind, then more of both.</summary>
    void Furnish()
    {
        var bin = ResourceBinRepository.Instance.GetAll(row => row.InShopCount < row.MaxCount && CanPay(row.GoldPrice))
            .Where(row => Stock(row.ResourceId) != null).MinBy(row => row.InShopCount);
        var rack = NextRack;
        if (bin != null && (rack == null || !IsCrowded && bin.InShopCount <= rack.InShopCount))
            Place("binsTab", () => First<ResourceBinItem>(card => card.ResourceBin == bin));
        else if (rack != null) Place("racksTab", () => First<RackItem>(card => card.Rack == rack));
    }

    static NSRack.Model.Rack? NextRack => RackRepository.Instance.GetAll(row => row.InShopCount < row.MaxCount && CanPay(row.GoldPrice))
        .Where(row => row.Slots.Exists(place => Bench.Blueprints.Exists(holder => place.List.Contains(holder.Blueprint.Type))))
        .MinBy(row => row.InShopCount);

    static bool IsCalled(Component card, string key) =>
        card.Object.All<Label>(includeInactive: false).Any(label => label.Text == LocalizationRepository.GetText(key));

    void Place(string tab, Func<SceneObject?> card)
    {
        if (!ExpansionController.Instance.IsThereSpaceForNewFurniture || !Open("design")) return;
        Press("DesignMenu/furniture");
        Press($"FurniturePanel/{tab}");
        if (Press(card())) Press("AddMapObjectInShop/confirm");
    }

    void Improve()
    {
        var work = MapObjectController.Instance.MapObjectUpgradeHolder;
        if (work.UpgradeReady) MapObjectController.Instance.ForceCompleteUpgrade();
        if (work.Upgrading || work.UpgradeReady) return;
        if (NextFurniture is { } next && IsSpare(next.LevelUpGoldCost)) MapObjectController.Instance.StartUpgrade(next);
    }

    static MapObjectLevelInstance? NextFurniture => MapObjectFacade.AllMapObjectInstancesInShop.OfType<MapObjectLevelInstance>()
        .Where(piece => !piece.IsMaxLevel && piece.NextMapObjectLevel.MerchantLevel <= Level)
        .Where(piece => piece.BuildingForNextLevel is not { } house || Town.Buildings.GetBuilding(house.GetID())?.Level >= house.Value)
        .MinBy(piece => piece.LevelUpGoldCost.Value);

    /// <summary>When it is for sale, and open to her.</summary>
    static NSExpansion.Model.Expansion? NextPlot =>
        ExpansionController.Instance is { IsNextForSale: true, ExpansionHolder.NextExpansion: { } plot } && plot.levelRequired <= Level ? plot : null;

    void Expand()
    {
        if (ExpansionController.Instance.ExpansionHolder.UpgradeReady) ExpansionController.Instance.ClaimExpansion();
        GoBack();
        if (NextPlot is { } plot && CanPay(plot.GoldCost) && Open("design") && Press("DesignMenu/expandButton")) Press("ExpansionBuy/goldPrice");
    }

    // ---- the workbench

    void Research()
    {
        var next = Bench.DiscoveredBlueprints.Where(id => Bench.GetBlueprintHolder(id) == null).Select(BlueprintRepository.Instance.GetByID)
            .FirstOrDefault(row => row != null && row.MissingWorker == null && Wallet.CanTake(row.ResearchScrolls));
        if (next == null || Bench.FreeSlotCount == 0 || !Open("craft")) return;
        CraftController.Instance.ShowBlueprintTypeInCraftPanel(next.Type);
        game.Run(0.3);
        if (Press(First<ItemViewResearch>(card => card.Blueprint == next))) Press("BlueprintResearch/confirmButton");
    }

    void AddPlace()
    {
        if (Bench.NextCraftingSlot is { } place && place.levelRequired <= Level && place.goldCost <= Gold)
            CraftController.Instance.BuyCraftingSlot(Price.ValueOf(place.goldCost));
    }

    // ---- quests

    static Quests Quests => QuestController.Instance.Quests;
    static bool IsNew(NSQuest.Model.Quest quest) => Quests.GetQuestInstance(quest.GetID()) == null && quest.LevelRequired <= Level;

    void GreetParties()
    {
        for (var i = Quests.QuestRuns.Count(run => run.Completed); i > 0; i--)
        {
            if (!game.IsShown("QuestPanel/content") && !Open("quests")) return;
            if (!Press(First<QuestSlot>(slot => slot.QuestRun is { Completed: true }))) return;
            // Others would only be shown the patrons' page.
            var paysGold = IAPController.Instance.SubscriptionOfferHolder.IsSubscribed;
            if (!paysGold || !Press("QuestResult/repairAllGoldPrice")) Press("QuestResult/repairAllConsumableButton");
            Press("QuestResult/continue");
            Press("YesNoWindow/yes");
            GoBack();
        }
    }

    void Explore()
    {
        var next = QuestRepository.Instance.GetFirst(quest => IsNew(quest) && CanPay(quest.GoldCost));
        if (next == null || !Open("quests")) return;
        for (var island = 0; island < 4; island++, Press("QuestPanel/rightArrow"))
            if (First<QuestView>(view => view.GetQuestId() == next.GetID()) is { } place)
            {
                if (Press(place.Find("explore"))) hands.Play();
                return;
            }
    }

    /// <summary>The strongest that she can wear.</summary>
    void Equip()
    {
        foreach (var heroine in Quests.QuestHeroes.InShop.ToArray())
            foreach (var place in heroine.Customer.Slots.Where(heroine.CanUpgrade))
            {
                var fitting = Goods.CraftedItems.GetAllStacks().Where(stack => stack.Amount > 0 && heroine.CanWear(stack.Item, place));
                if (fitting.MaxBy(stack => stack.Item.Power) is { } best) QuestController.Instance.HeroEquipCraftedItem(heroine, best.Item, place);
            }
    }

    /// <summary>
    /// As few as are sure to win, so that others can go elsewhere; where nobody is, the risk is small. Somewhere near while she waits for
    /// it, else for the find that her recipes lack most.
    /// </summary>
    void SendParties()
    {
        while (Quests.QuestRuns.Count < Quests.QuestSlotCount)
        {
            var goals = Quests.QuestInstances.Where(quest => !Quests.QuestRuns.Exists(run => run.BossFight && run.QuestInstance == quest))
                .OrderBy(quest => end - Now > ShortTrip && Supply(quest) < EnoughFinds ? 0 : Supply(quest)).ThenBy(quest => quest.Quest.CompletionTime)
                .ToArray();
            var trips = from risk in Enumerable.Range(1, 2) from goal in goals select (Goal: goal, Party: SmallestParty(goal, goal.PowerSuccess.Count - risk));
            if (trips.FirstOrDefault(trip => trip.Party != null) is not { Party: { } party, Goal: var quest }) return;
            QuestController.Instance.StartQuest(quest, party, null);
        }
    }

    /// <summary>In store and on the way, for each recipe that asks for it.</summary>
    static double Supply(QuestInstance quest)
    {
        var find = quest.Quest.Component;
        var finds = Goods.Components.Count(find) + Quests.QuestRuns.Where(run => run.QuestInstance == quest).Sum(run => run.ComponentReward);
        return finds / Math.Max(0.5, Bench.Blueprints.Count(holder => holder.GetResourcesCost().Exists(part => part.Id == find)));
    }

    /// <summary>The weakest who can do it alone, else the strongest together.</summary>
    static List<QuestHero>? SmallestParty(QuestInstance quest, int outlook)
    {
        var rules = QuestSystemRepository.Instance.QuestSystem;
        var places = rules.HeroLevelRequiredSlots.Count(level => Quests.MaxHeroLevel >= level);
        var rested = Quests.QuestHeroes.InShop.Where(heroine => !heroine.Resting).OrderBy(heroine => heroine.Power).ToList();
        var together = Enumerable.Range(2, Math.Max(0, places - 1)).Select(size => rested.TakeLast(size).ToList());
        return rested.Select(heroine => new List<QuestHero> { heroine }).Concat(together)
            .FirstOrDefault(party => quest.Outlook(rules.GetPartyPower(party, null)) >= outlook);
    }

    void AddParty()
    {
        if (Quests.NextSlot is { } party && party.levelRequired <= Level && party.goldCost <= Gold)
            QuestController.Instance.BuyQuestSlot(Price.ValueOf(party.goldCost));
    }

    // ---- people and town

    void Hire()
    {
        var wanted = Quests.QuestHeroes.UnboughtHeroes.Find(heroine => heroine.IsReadyToBuy && CanPay(heroine.Customer.HeroGoldPrice));
        if (wanted == null || !Open("characters")) return;
        if (Press(First<HeroWindow>(card => card.QuestHero == wanted))) Press("EquipHero/buyHerButton");
    }

    void Teach()
    {
        var prices = QuestSystemRepository.Instance.QuestSystem.PriceToUnlockSkills;
        foreach (var heroine in Quests.QuestHeroes.InShop.Where(heroine => heroine.CanUnlockNextSkill).ToArray())
            if (IsSpare(Price.ValueOf(prices[heroine.SkillsCount])))
                QuestController.Instance.UnlockSkill(heroine, SkillRepository.Instance.GetByID(heroine.Customer.Skills[heroine.SkillsCount])!);
    }

    static BuildingController Town => BuildingController.Instance;
    static bool IsNew(NSBuilding.Model.Building row) => !Town.Buildings.IsBuildingUnlocked(row.GetID()) && row.IsBuyable;
    static bool CanGrow(BuildingInstance? house) => house is { IsMaxLevel: false, Upgrading: false, UpgradeReady: false };

    /// <summary>What is finished is opened, and gold goes first where somebody can't learn more without it.</summary>
    void Build()
    {
        foreach (var row in BuildingRepository.Instance.GetAll(IsNew).ToArray())
            if (CanPay(row.GoldCost)) Town.BuyBuilding(row, row.GoldCost);
        if (!Open("buildings")) return;
        foreach (var house in Town.Buildings.BuildingInstances.Where(house => house.UpgradeReady).ToArray())
        {
            Town.BuildingLevelUp(house);
            Settle();
        }
        var next = NextHouse ?? Town.Buildings.BuildingInstances.Where(CanGrow).MinBy(house => house.GetGoldPrice(1).Value);
        if (next == null || !MayInvest(next)) return;
        Town.VisitBuilding(next.GetID());
        game.Run(0.6);
        for (var i = 0; i < 12 && MayInvest(next) && Press("BuildingWindow/investGoldPriceText"); i++) game.Run(0.3);
    }

    static bool MayInvest(BuildingInstance house)
    {
        var price = house.GetGoldPrice(1);
        var isNext = NextBetter == long.MaxValue || house == NextHouse && LevelPrice(house) == NextBetter;
        return IsSpare(price) && (isNext || Gold - price.Value >= NextNew + NextBetter);
    }

    static long LevelPrice(BuildingInstance house) => house.GetGoldPrice(house.Progress.Needed - house.Progress.Done).Value;

    /// <summary>What the first steps ask for, then what keeps her from making or learning more.</summary>
    static BuildingInstance? NextHouse => Town.Buildings.BuildingInstances
        .Where(house => CanGrow(house) && (IsAskedFor(house) || IsNeeded(house.EffectSubject)))
        .OrderByDescending(IsAskedFor).ThenBy(LevelPrice).FirstOrDefault();

    static bool IsAskedFor(BuildingInstance house) => FirstStep is UpgradeBuilding step && step.ArgsArray[0] == house.GetID();

    /// <summary>A material that something waits for, a worker who could make more, heroines who could learn more.</summary>
    static bool IsNeeded(string subject)
    {
        if (Stock(subject) != null)
            return Bench.Blueprints.Exists(holder => holder.GetResourcesCost().Exists(part => part.Id == subject && !part.CanTake()));
        if (WorkerController.Instance.Workers.GetWorker(subject) is not { } worker)
            return Quests.QuestHeroes.All.Exists(heroine => heroine.Customer.Type == subject && heroine.IsMaxLevelByBuilding);
        return worker.IsMaxLevelByBuilding && Bench.DiscoveredBlueprints.Select(BlueprintRepository.Instance.GetByID)
            .Any(row => row?.requiredWorkers.Any(need => need.GetID() == subject && need.Value > worker.Level) == true);
    }
}
