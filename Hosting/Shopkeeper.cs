namespace CopperKettle.Hosting;

using Hollix;
using NSBuilding;
using NSBuilding.View;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCraft;
using NSCraft.View;
using NSExpansion;
using NSExpansion.View;
using NSIAP;
using NSInventory;
using NSInventory.View;
using NSQuest;
using NSQuest.Save;
using NSQuest.View;
using NSTrunk;
using NSTutorial;

/// <summary>
/// Somebody who plays on with simple habits: most of the time she sells and crafts, every few minutes she looks after what grows. All of
/// it with the buttons on the screen.
/// </summary>
public sealed class Shopkeeper(HeadlessGame game)
{
    const double BetweenRounds = 150;

    readonly Newcomer hands = new(game);

    static double Now => FrameTime.UnscaledNow;
    static long Gold => CurrenciesController.Instance.GetValue(NSCopperKettle.Model.Gold.Id);
    /// <summary>She always keeps something for tomorrow.</summary>
    static bool IsCheap(Gold price) => price.Value <= Gold * 0.6;

    public void Visit(TimeSpan time)
    {
        var end = Now + time.TotalSeconds;
        var nextRound = Now + 20;
        while (Now < end)
        {
            hands.Play();
            if (Now < nextRound || Keys.TopWindow != null || hands.IsTold) continue;
            foreach (var look in (Action[])[Furnish, Research, GreetParties, Explore, SendParty, Build, Hire, Grow])
            {
                look();
                GoBack();
            }
            nextRound = Now + BetweenRounds;
        }
    }

    // ---- small gestures

    bool Open(string button)
    {
        GoBack();
        if (!game.IsShown($"BottomMenu/{button}") || !game.Object($"BottomMenu/{button}").Require<Button>().CanUse) return false;
        game.Tap($"BottomMenu/{button}");
        game.Run(0.6);
        // Something is explained here.
        for (var i = 0; i < 60 && !TutorialController.Instance.IsInputEnabled; i++) hands.Play();
        return true;
    }

    /// <summary>False when it isn't there, or can't be pressed.</summary>
    bool Press(SceneObject? target)
    {
        for (var i = 0; i < 20 && PopupController.Instance.Shown is Component news && target?.Path.StartsWith(news.Object.Path) == false; i++) hands.Play();
        if (target is not { Active: true } || target.First<Button>() is not { CanUse: true }) return false;
        game.Tap(target);
        game.Run(0.6);
        return true;
    }

    bool Press(string path) => game.IsShown(path) && Press(game.Object(path));

    static SceneObject? First<T>(Func<T, bool> which) where T : Component => Scenes.All<T>().FirstOrDefault(c => c.Object.Active && which(c))?.Object;

    /// <summary>Whatever news came is read on the way, also what opens a moment later.</summary>
    void GoBack()
    {
        game.Run(0.5);
        for (var i = 0; i < 60 && (Keys.TopWindow != null || PopupController.Instance.Shown != null || !game.IsShown("BottomMenu") || hands.IsTold); i++)
        {
            if (hands.IsTold || PopupController.Instance.Shown != null) hands.Play();
            else game.Press(Key.Escape);
            game.Run(0.3);
        }
    }

    // ---- what grows

    /// <summary>Goods and finds need room.</summary>
    void Furnish()
    {
        var store = InventoryController.Instance;
        var isFull = store.CraftedItems.Count() > store.CraftedItems.Capacity * 0.6 || store.Components.GetAllStacks().Exists(find => store.IsComponentOnMaxAmount(find.Item));
        var trunk = TrunkRepository.Instance.GetFirst(row => row.InShopCount < row.MaxCount && IsCheap(row.GoldPrice));
        if (!isFull || trunk == null || !ExpansionController.Instance.IsThereSpaceForNewFurniture || !Open("design")) return;
        Press("DesignMenu/furniture");
        Press("FurniturePanel/racksTab");
        if (Press(First<TrunkItem>(card => IsCalled(card, trunk.GetID())))) Press("AddMapObjectInShop/confirm");
    }

    void Research()
    {
        var craft = CraftController.Instance.Craft;
        var next = craft.DiscoveredBlueprints.Where(id => craft.GetBlueprintHolder(id) == null).Select(BlueprintRepository.Instance.GetByID)
            .FirstOrDefault(row => row != null && row.MissingWorker == null && CurrenciesController.Instance.CanTake(row.ResearchScrolls));
        if (next == null || craft.FreeSlotCount == 0 || !Open("craft")) return;
        CraftController.Instance.ShowBlueprintTypeInCraftPanel(next.Type);
        game.Run(0.3);
        if (Press(First<ItemViewResearch>(card => card.Blueprint == next))) Press("BlueprintResearch/confirmButton");
    }

    static Quests Quests => QuestController.Instance.Quests;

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
        var next = QuestRepository.Instance.GetFirst(quest =>
            Quests.GetQuestInstance(quest.GetID()) == null && quest.LevelRequired <= PlayerLevelController.Instance.CurrentLevel && IsCheap(quest.GoldCost));
        if (next == null || !Open("quests")) return;
        for (var island = 0; island < 4; island++, Press("QuestPanel/rightArrow"))
            if (First<QuestView>(view => view.GetQuestId() == next.GetID()) is { } place)
            {
                if (Press(place.Find("explore"))) hands.Play();
                return;
            }
    }

    /// <summary>Only where she is sure.</summary>
    void SendParty()
    {
        var home = Quests.QuestHeroes.InShop.Where(hero => !hero.Resting).OrderByDescending(hero => hero.Power).ToList();
        if (home.Count == 0 || Quests.QuestRuns.Count >= Quests.QuestSlotCount || !Open("quests")) return;
        var rules = QuestSystemRepository.Instance.QuestSystem;
        var places = Math.Max(1, rules.HeroLevelRequiredSlots.Count(level => Quests.MaxHeroLevel >= level));
        var party = home.Take(places).ToList();
        var goal = First<QuestView>(view => Quests.GetQuestInstance(view.GetQuestId()) is { } quest && quest.Outlook(rules.GetPartyPower(party, null)) >= quest.PowerSuccess.Count - 1);
        if (goal?.Find("ready") is not { } ready || !Press(ready)) return;
        foreach (var hero in party) Press(First<HeroWindow>(card => card.QuestHero == hero));
        Press("PartySelection/startQuestButton");
        game.Run(1.5);
    }

    static BuildingController Town => BuildingController.Instance;

    /// <summary>What is finished is opened, who waits for work is hired, and the cheapest building gets a little gold.</summary>
    void Build()
    {
        if (!Open("buildings")) return;
        for (var i = Town.Buildings.BuildingInstances.Count(building => building.UpgradeReady); i > 0; i--)
            if (Press(First<BuildingView>(plot => plot.BuildingInstance is { UpgradeReady: true }))) Settle();
        foreach (var row in BuildingRepository.Instance.GetAll(row => !Town.Buildings.IsBuildingUnlocked(row.GetID()) && row.IsBuyable && IsCheap(row.GoldCost)))
        {
            if (First<BuildingView>(plot => IsCalled(plot, row.GetID())) is not { } plot) continue;
            Press(plot);
            Press("BuyBuildingWindow/goldPrice");
            Settle();
        }
        var cheapest = Scenes.All<BuildingView>().Where(plot => plot.BuildingInstance is { IsMaxLevel: false, Upgrading: false, UpgradeReady: false })
            .MinBy(plot => plot.BuildingInstance!.GetGoldPrice(1).Value);
        if (cheapest == null || !IsCheap(cheapest.BuildingInstance!.GetGoldPrice(1))) return;
        Press(cheapest.Object);
        for (var i = 0; i < 3 && IsCheap(cheapest.BuildingInstance!.GetGoldPrice(1)) && Press("BuildingWindow/investGoldPriceText"); i++) game.Run(0.3);
    }

    static bool IsCalled(Component view, string key) => view.Object.All<Label>(includeInactive: false).Any(label => label.Text == LocalizationRepository.GetText(key));

    /// <summary>News in front of the town.</summary>
    void Settle()
    {
        for (var i = 0; i < 20 && PopupController.Instance.Shown != null; i++) hands.Play();
        game.Run(0.5);
    }

    void Hire()
    {
        var wanted = Quests.QuestHeroes.UnboughtHeroes.Find(hero => hero.IsReadyToBuy && IsCheap(hero.Customer.HeroGoldPrice));
        if (wanted == null || !Open("characters")) return;
        if (Press(First<HeroWindow>(card => card.QuestHero == wanted))) Press("EquipHero/buyHerButton");
    }

    void Grow()
    {
        if (First<ExpansionSign>(_ => ExpansionController.Instance.ExpansionHolder.UpgradeReady) is { } sign) Press(sign);
        GoBack();
        if (!Open("design")) return;
        if (ExpansionController.Instance.ExpansionHolder.NextExpansion is { } plot && IsCheap(plot.GoldCost) && Press("DesignMenu/expandButton")) Press("ExpansionBuy/goldPrice");
    }
}
