namespace CopperKettle.Tests.Progress;

using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSCraft;
using NSCraft.Save;
using NSCraft.View;
using NSCustomer;
using NSCustomer.Save;
using NSDaily;
using NSDiary;
using NSDiary.Save;
using NSExpansion;
using NSGacha;
using NSGameTask;
using NSGameTask.Model;
using NSIAP;
using NSInventory;
using NSMap;
using NSMapObject;
using NSQuest;
using NSQuest.Save;
using NSRack;
using NSRack.Save;

/// <summary>Every kind of task, moved by doing what it asks for.</summary>
public sealed class TaskKindTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("late").OpenShop();

    static CurrenciesController Wallet => CurrenciesController.Instance;
    static CustomerController Counter => CustomerController.Instance;
    static ProfileData Data => Profile.Instance.ProfileData!;

    public void Dispose() => game.Dispose();

    // ---- what is done

    static CustomerInstance Customer()
    {
        var sword = new CraftedItem("Sword_1_1", "Basic");
        InventoryController.Instance.PutCraftedItems(sword, 1);
        var customer = new CustomerInstance(CustomersRepository.Instance.GetByID("Colette")!);
        customer.SetItem(sword);
        return customer;
    }

    static void Chat()
    {
        CustomerSystemRepository.Instance.CustomerSystem.smallTalkSuccesPercentage = 1000;
        Counter.SmallTalk(Customer());
    }

    static void Begin(string blueprint)
    {
        var row = BlueprintRepository.Instance.GetByID(blueprint)!;
        Data.Resources.GetResourceInstance("Iron")!.Refill();
        CraftController.Instance.CraftItem(row);
        Assert.Single(CraftController.Instance.Craft.CraftedBlueprints);
    }

    static void Craft(HeadlessGame game)
    {
        Begin("Sword_1_1");
        game.Run(25);
        game.Tap(Scenes.All<CraftedItemView>().First().Object);
    }

    /// <summary>A party that always wins.</summary>
    static QuestRun Quest()
    {
        var quests = QuestController.Instance;
        quests.ClaimHeroShardReward("Blair", "Blair", QuestSystemRepository.Instance.QuestSystem.GetShardsMaxCost("Blair"), false);
        var hero = quests.Quests.QuestHeroes.GetQuestHero("Blair")!;
        (hero.Customer.startingPower, hero.Customer.powerMultiplier) = (5000, 0);
        quests.Quests.QuestHeroes.BuyQuestHero(hero);
        quests.StartQuest(quests.Quests.GetQuestInstance("Oak of Ages")!, [hero], null);
        var run = quests.Quests.QuestRuns[0];
        run.Timer!.Complete();
        quests.ClaimQuestRun(run);
        Assert.True(run.IsQuestRunSuccess);
        return run;
    }

    static int GiveFlowers()
    {
        var girl = new GirlInstance(GirlRepository.Instance.GetFirst(row => row.GiftIds.Contains("Flowers"))!);
        DiaryController.Instance.UnlockGirl(girl);
        var flowers = new GiftInstance(GiftRepository.Instance.GetByID("Flowers")!);
        DiaryController.Instance.ClaimGiftReward(GiftInstanceStack.NewInstance(flowers, 3));
        DiaryController.Instance.GiveGiftsToGirl(girl, flowers, 3);
        return 3 * flowers.Gift.Affinity;
    }

    static void Buy(string offer) => IAPController.Instance.BuyOffer(OfferRepository.Instance.GetByID(offer)!);
    static NSGacha.Save.BannerInstance Banner => GachaController.Instance.GachaHolder.Banners[0];

    static int Wish(int amount)
    {
        Wallet.Put(new GachaCrystal(amount));
        GachaController.Instance.BuyGachaRoll(Banner, new GachaCrystal(amount), amount);
        return amount;
    }

    /// <summary>The first wish of all always brings five shards of Tamsin.</summary>
    static int WishForTamsin(int counted)
    {
        GachaController.Instance.TutorialGachaRoll(Banner);
        return counted;
    }

    static int Done(Action deed, int steps = 1)
    {
        deed();
        return steps;
    }

    /// <summary>Kind, arguments, what is done (and the steps that it is worth), and where "Go there" leads.</summary>
    public static readonly TheoryData<string, string, Func<HeadlessGame, int>, string> Counting = new()
    {
        { "SellItem", "9|Weapons", _ => Done(() => Counter.SellItem(Customer())), "" },
        { "SellItem", "9|Clothes", _ => Done(() => Counter.SellItem(Customer()), 0), "" },
        { "DiscountItem", "9", _ => Done(() => Counter.DiscountItem(Customer())), "" },
        { "SurchargeItem", "9", _ => Done(() => Counter.SurchargeItem(Customer())), "" },
        { "SurchargeItem", "9", _ => Done(() => Counter.DiscountItem(Customer()), 0), "" },
        { "RaiseOrLowerPrice", "9", _ => Done(() => { Counter.SurchargeItem(Customer()); Counter.DiscountItem(Customer()); }, 2), "" },
        { "SuggestItem", "9", _ => Done(() => Counter.ChangeItem(Customer(), new CraftedItem("Sword_1_1", "Basic"))), "" },
        { "SuccessfulFlirt", "9", _ => Done(Chat), "" },
        { "SuccessfulFlirt", "9|Colette", _ => Done(Chat), "" },
        { "SuccessfulFlirt", "9|Emma", _ => Done(Chat, 0), "" },
        { "SpendEnergy", "2", _ => Done(() => Wallet.Take(Energy.ValueOf(Wallet.MaxEnergy / 2)), 25), "" },
        { "CraftItem", "9|Item", game => Done(() => Craft(game)), "" },
        { "CraftItem", "9|Clothes", game => Done(() => Craft(game), 0), "" },
        { "CraftItemTierBonus", "9|Weapons", game => Done(() => Craft(game)), "" },
        { "CraftItemByItemTime", "999", game => Done(() => Craft(game), 20), "CraftPanel" },
        { "SpendResource", "999|Iron", _ => Done(() => Begin("Sword_1_1"), 4), "" },
        { "GatherResources", "999", _ => Done(() => { var iron = Data.Resources.GetResourceInstance("Iron")!; iron.Take(9); iron.Put(7); }, 7), "BuildingsPanel" },
        { "BuildingTick", "99", _ => Done(() => BuildingController.Instance.InvestInBuilding(Data.Buildings.BuildingInstances[0], 2, Gold.ValueOf(1)), 2), "BuildingsPanel" },
        { "CompleteQuest", "9", _ => Done(() => Quest()), "" },
        { "CompleteQuestByQuestTime", "99999", _ => (int)Quest().RunTime, "QuestPanel" },
        { "AcquireComponentFfromQuest", "999", _ => Quest().ComponentReward, "" },
        { "GetAffinity", "999", _ => GiveFlowers(), "DiaryPanel" },
        { "DailyLogin", "9", game => Done(() => { DailyController.Instance.DailyHolder.DailyTimer!.Complete(); game.Run(0.1); }), "" },
        { "FinishDailyTask", "9", _ => Done(() => GameTaskController.Instance.DailyTaskHolder.DailyTaskInstances[1].StepCompleted(999)), "" },
        { "FinishDailyTask", "9", _ => Done(() => GameTaskController.Instance.WeeklyTaskHolder.DailyTaskInstances[1].StepCompleted(999), 0), "" },
        { "PullGacha", "99", _ => Wish(10), "GachaPanel" },
        { "GetHeroShards", "99|Tamsin", _ => WishForTamsin(5), "" },
        { "GetHeroShards", "99|Emma", _ => WishForTamsin(0), "" },
        { "GetHeroRarityShards", "99|Silver Rank", _ => WishForTamsin(5), "" },
        { "ByIapOffer", "9|Tamsin's Taster,Marlo's Detour", _ => Done(() => Buy("Marlo's Detour")), "" },
        { "BySubscriptionOffer", "1|Patron's Pass", _ => Done(() => Buy("Patron's Pass")), "" },
    };

    [Theory]
    [MemberData(nameof(Counting))]
    public void A_deed_moves_the_tasks_that_ask_for_it(string kind, string arguments, Func<HeadlessGame, int> deed, string place)
    {
        var counted = 0;
        var task = Property.CreateInstance<GameTaskInstance>(new KeyStringPair(kind, arguments))!;
        task.Setup(more => counted += more);
        Assert.Equal(deed(game), counted);
        game.AssertNoComplaints();
        task.Detach();
        GoThere(task, place);
    }

    /// <summary>From the board itself, whatever lies over the shop by then.</summary>
    void GoThere(TaskKind task, string place)
    {
        game.SkipStory();
        game.TakeItems();
        game.CloseWindows();
        GameTaskController.Instance.OpenGameTaskPanel();
        game.Run(0.5);
        task.GoToPanel();
        game.Run(0.5);
        Assert.False(game.IsShown("GameTaskPanel/content"));
        foreach (var panel in new[] { "CraftPanel", "BuildingsPanel", "QuestPanel", "DiaryPanel", "GachaPanel", "DesignMenu" })
            Assert.Equal((panel, panel == place), (panel, game.IsShown($"{panel}/content")));
    }

    [Fact]
    public void Half_a_percent_of_the_energy_is_kept_for_the_next_time()
    {
        List<int> counted = [];
        Property.CreateInstance<GameTaskInstance>(new KeyStringPair("SpendEnergy", "4"))!.Setup(counted.Add);
        Wallet.Take(Energy.ValueOf(3));
        Wallet.Take(Energy.ValueOf(1));
        Wallet.Take(Gold.ValueOf(50));
        Assert.Equal((50, 1, 1), (Wallet.MaxEnergy, counted[0], counted[1]));
        Assert.Equal(2, counted.Count);
    }

    // ---- first steps

    static void BuyRack(HeadlessGame game)
    {
        var row = RackRepository.Instance.GetByID("Robe Rack")!;
        UIController.Instance.OpenDesignMenu();
        MapObjectController.Instance.CheckForSpaceAndTryBuyMapObject(new RackInstance(row, new Tile(0, 0)), row.GoldPrice);
        game.Run(0.5);
        game.Tap("AddMapObjectInShop/confirm");
    }

    static void UpgradeRack(HeadlessGame game)
    {
        var rack = Data.Racks.InShop[0];
        MapObjectController.Instance.StartUpgrade(rack);
        MapObjectController.Instance.MapObjectUpgradeHolder.UpgradeTimer!.Complete();
        game.Run(0.5);
        MapObjectController.Instance.TryClaimUpgrade(MapController.Instance.GetWorldPosition(rack.OriginTile), rack);
    }

    static void UpgradeMine(HeadlessGame game)
    {
        var mine = Data.Buildings.GetBuilding("Iron Mine")!;
        BuildingController.Instance.InvestInBuilding(mine, (int)mine.NextLevel!.NeededToLevel, Gold.ValueOf(1));
        mine.UpgradeTimer!.Complete();
        game.Run(0.1);
        BuildingController.Instance.BuildingLevelUp(mine);
    }

    static void Learn(string blueprint)
    {
        Wallet.Put(ResearchScroll.ValueOf(99));
        CraftController.Instance.DiscoverBlueprint(blueprint);
        CraftController.Instance.ResearchBlueprint(BlueprintRepository.Instance.GetByID(blueprint)!);
    }

    public static readonly TheoryData<string, string, Action<HeadlessGame>, string> Judging = new()
    {
        { "BuyFurniture", "Robe Rack", BuyRack, "DesignMenu" },
        { "UpgradeFurniture", "Weapon Rack|1", UpgradeRack, "" },
        { "ExpandShop", "1", _ => ExpansionController.Instance.ClaimExpansion(), "DesignMenu" },
        { "HireWorker", "Carpenters' Yard", _ => BuildingController.Instance.BuyBuilding(BuildingRepository.Instance.GetByID("Carpenters' Yard")!, Gold.ValueOf(1)), "BuildingsPanel" },
        { "UpgradeBuilding", "Iron Mine|2", UpgradeMine, "BuildingsPanel" },
        { "UnlockItem", "Sword_2_1", _ => Learn("Sword_2_1"), "CraftPanel" },
    };

    sealed class Ear : IObserver
    {
        public int Heard;
        [ObserverMethod] void OnOnboardingTaskCompleted() => Heard++;
    }

    [Theory]
    [MemberData(nameof(Judging))]
    public void A_first_step_is_done_when_the_shop_has_what_it_asks_for(string kind, string arguments, Action<HeadlessGame> deed, string place)
    {
        var ear = new Ear();
        GameTaskController.Instance.Attach(ear);
        OnboardingTaskInstance Step() => Property.CreateInstance<OnboardingTaskInstance>(new KeyStringPair(kind, arguments))!;
        var step = Step();
        Assert.False(step.IsCompleted());
        deed(game);
        Assert.True(step.IsCompleted());
        Assert.InRange(ear.Heard, 1, 2);
        Assert.True(Step().IsCompleted());
        game.AssertNoComplaints();
        GoThere(step, place);
        Assert.Equal(place == "BuildingsPanel", game.IsShown("BuildingWindow/content"));
    }
}
