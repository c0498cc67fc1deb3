namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCraft.Save;
using NSQuest;
using NSQuest.Save;
using NSQuest.View;

/// <summary>The quest board, parties, what they bring home, and how heroines are looked after.</summary>
static class QuestShots
{
    static QuestController Quests => QuestController.Instance;

    static Shot In(string name, Action<HeadlessGame> steps, float after = 1) => new(name, game =>
    {
        game.OpenShop();
        CurrenciesController.Instance.Put(Gold.ValueOf(12000));
        CurrenciesController.Instance.Put(Crystal.ValueOf(300));
        PlayerLevelController.Instance.Level.AddExperience(6000);
        Shots.CloseAll(game);
        Quests.Quests.AddQuestSlot();
        Quests.Quests.AddQuestSlot();
        RaiseGuilds();
        steps(game);
        game.Run(after);
    });

    /// <summary>Guilds that can train heroines further.</summary>
    static void RaiseGuilds()
    {
        foreach (var guild in new[] { "Barracks", "Mage Guild", "Engineer Guild" })
            for (var i = 0; i < 9; i++) NSBuilding.BuildingController.Instance.Buildings.GetBuilding(guild)!.LevelUp();
    }

    static QuestHero Hire(string id, int experience = 0)
    {
        Quests.ClaimHeroShardReward(id, id, 120, false);
        var hero = Quests.Quests.QuestHeroes.GetQuestHero(id)!;
        Quests.Quests.QuestHeroes.BuyQuestHero(hero);
        Quests.Quests.QuestHeroes.ReadyToBuyHeroSeen(hero);
        hero.AddExperince(experience);
        return hero;
    }

    static QuestInstance Open(string id) => Quests.Quests.GetQuestInstance(id) ?? Quests.Quests.UnlockQuest(QuestRepository.Instance.GetByID(id)!);

    static void OpenBoard(HeadlessGame game)
    {
        for (var i = 0; i < 2; i++) Open("Oak of Ages").AddRun();
        for (var i = 0; i < 3; i++) Open("Pearl Ford").AddRun();
        Quests.StartQuest(Open("Oak of Ages"), [Hire("Emma")], null);
        Quests.StartQuest(Open("Pearl Ford"), [Hire("Colette")], null);
        Quests.Quests.QuestRuns[1].Timer!.Complete();
        game.Run(20);
        game.Tap("BottomMenu/quests");
    }

    public static readonly Shot[] All =
    [
        In("quest-board", OpenBoard),
        In("quest-board-frost", game =>
        {
            OpenBoard(game);
            game.Tap("QuestPanel/rightArrow");
        }),
        In("quest-board-last", game =>
        {
            OpenBoard(game);
            game.Tap("QuestPanel/rightArrow");
            game.Tap("QuestPanel/rightArrow");
        }),
        In("quest-running", game =>
        {
            OpenBoard(game);
            game.Tap(Scenes.All<QuestSlot>().First(slot => slot.QuestRun is { Running: true }).Object);
        }),
        In("quest-slot", game =>
        {
            OpenBoard(game);
            Quests.OpenBuyQuestSlotWindow();
        }),
        In("quest-unlock", game =>
        {
            OpenBoard(game);
            Quests.BuyQuest(QuestRepository.Instance.GetByID("Crow Tower")!, Gold.ValueOf(1500));
        }, after: 0.5f),
        In("party-selection", OpenParty),
        In("party-selection-boost", game =>
        {
            OpenParty(game);
            Choose(game, "Tamsin");
            NSInventory.InventoryController.Instance.PutConsumable("Lucky Charm", 2);
            Quests.AddQuestBoost(StringStack.NewInstance("Lucky Charm", 2));
        }),
        In("heal-all", game =>
        {
            OpenParty(game);
            game.Tap("PartySelection/healAllCharactersCard");
        }),
        In("quest-success", game => ShowResult(game, isWon: true)),
        In("quest-success-first", game => ShowResult(game, isWon: true, seconds: 0)),
        In("quest-failure", game => ShowResult(game, isWon: false)),
        In("quest-boss", game => BeatBoss(game, "Pearl Ford")),
        In("quest-boss-falls", game => BeatBoss(game, "Pearl Ford"), after: 0),
        In("quest-boss-last", game =>
        {
            while (Open("Oak of Ages").Level < Open("Oak of Ages").Quest.QuestLevelsCount) Open("Oak of Ages").AddLevel();
            BeatBoss(game, "Oak of Ages");
        }),
        In("quest-repair", game =>
        {
            ShowResult(game, isWon: true);
            game.Run(1);
            game.Tap(Scenes.All<QuestResultHeroView>(includeInactive: false).Select(card => card.Object.Find("repairbubble")!).First(bubble => bubble.Active));
        }),
        In("heroine", game => ShowHeroine(game)),
        In("heroine-skills", game =>
        {
            ShowHeroine(game);
            game.Tap("EquipHero/skillsButton");
        }),
        In("heroine-resting", game =>
        {
            var hero = ShowHeroine(game);
            hero.StartRestTime(760);
            NSInventory.InventoryController.Instance.PutConsumable("Healing Salve", 3);
            Quests.OpenEquipHero(hero, Quests.Quests.QuestHeroes.All);
        }),
        In("heroine-away", game =>
        {
            var hero = ShowHeroine(game);
            Quests.StartQuest(Open("Oak of Ages"), [hero], null);
            Quests.OpenEquipHero(hero, Quests.Quests.QuestHeroes.All);
        }),
        In("recruit", game => OpenHeroine(game, "Maren", shards: 30)),
        In("heroine-shards", game => OpenHeroine(game, "Ysra", shards: 14)),
        In("heroine-unknown", game => Quests.OpenEquipHero(new QuestHero(NSCustomer.CustomersRepository.Instance.GetByID("Odile")!), [])),
        In("gear-choice", game =>
        {
            ShowHeroine(game);
            game.Tap(Scenes.All<GearCard>().First(card => card.Object.Active).Object);
        }),
        In("power-up", game =>
        {
            ShowHeroine(game);
            Quests.OpenHeroAddPower(StringStack.NewInstance("Power Elixir", 5));
            game.Run(0.5);
            game.Tap("increasePowerWindow/plus");
        }),
        In("power-up-experience", game =>
        {
            ShowHeroine(game);
            Quests.OpenHeroAddExperience(StringStack.NewInstance("Experience Tome", 7));
            game.Run(0.5);
            game.Tap("increaseExperienceWindow/plus");
        }),
    ];

    static void OpenHeroine(HeadlessGame game, string id, int shards)
    {
        Quests.ClaimHeroShardReward(id, id, shards, false);
        Shots.CloseAll(game);
        Quests.OpenEquipHero(Quests.Quests.QuestHeroes.GetQuestHero(id)!, []);
    }

    static QuestHero ShowHeroine(HeadlessGame game)
    {
        var store = NSInventory.InventoryController.Instance;
        foreach (var (item, quality) in new[] { ("Sword_2_1", "Epic"), ("Sword_1_1", "Fine"), ("Bow_1_1", "Basic"), ("Staff_1_1", "Superior"), ("Armor_1_1", "Basic"), ("Robe_1_1", "Fine") })
            store.PutCraftedItems(new CraftedItem(item, quality), 1);
        foreach (var consumable in new[] { "Power Elixir", "Experience Tome" }) store.PutConsumable(consumable, 7);
        var hero = Hire("Blair", 1000);
        hero.Equip(new KeyCraftedItemPair("Weapon", new CraftedItem("Sword_2_1", "Superior")));
        hero.Equip(new KeyCraftedItemPair("Outfit", new CraftedItem("Armor_2_1", "Epic")));
        for (var i = 0; i < 2; i++) hero.UnlockSkill(SkillRepository.Instance.GetByID(hero.Customer.Skills[i])!);
        Shots.CloseAll(game);
        Quests.OpenEquipHero(hero, [hero, Hire("Colette")]);
        game.Run(0.5);
        return hero;
    }

    /// <summary>A seed that breaks a sword, hurts somebody and brings one to her next level.</summary>
    static void ShowResult(HeadlessGame game, bool isWon, float seconds = 2.5f)
    {
        NSInventory.InventoryController.Instance.PutConsumable("Whetstone", 3);
        var party = new List<QuestHero> { Hire("Colette", 190), Hire("Blair", 590), Hire("Virid", 5000), Hire("Emma", 150) };
        party[1].Equip(new KeyCraftedItemPair("Weapon", new CraftedItem("Sword_2_1", "Superior")));
        Chance.Seed(isWon ? 5 : 1);
        QuestSystemRepository.Instance.QuestSystem.successPercentages = isWon ? [1, 1, 1, 1] : [-1, -1, -1, -1];
        QuestSystemRepository.Instance.QuestSystem.gearBreakingPercentages[0].value = 100;
        Quests.StartQuest(Open("Oak of Ages"), party, null);
        game.Tap("BottomMenu/quests");
        Quests.Quests.QuestRuns[0].Timer!.Complete();
        game.Run(0.5);
        Quests.ClaimQuestRun(Quests.Quests.QuestRuns[0]);
        game.Run(seconds);
    }

    /// <summary>With more finds than there is room for.</summary>
    static void BeatBoss(HeadlessGame game, string place)
    {
        while (!Open(place).IsBossFightReady) Open(place).AddRun();
        QuestSystemRepository.Instance.QuestSystem.successPercentages = [1, 1, 1, 1];
        Quests.StartQuest(Open(place), [Hire("Colette", 190), Hire("Blair", 590), Hire("Emma", 150)], null);
        game.Tap("BottomMenu/quests");
        Quests.Quests.QuestRuns[0].Timer!.Complete();
        game.Run(0.5);
        Quests.ClaimQuestRun(Quests.Quests.QuestRuns[0]);
        game.Run(1.1);
    }

    static void Choose(HeadlessGame game, string id) => game.Tap(Scenes.All<HeroWindow>().First(card => card.Object.Active && card.Customer.GetID() == id).Object);

    static void OpenParty(HeadlessGame game)
    {
        Open("Oak of Ages").AddRun();
        Hire("Colette", 260);
        Hire("Blair", 1000);
        Hire("Emma", 150);
        Hire("Tamsin", 20);
        Hire("Maren", 20).StartRestTime(760);
        Hire("Ysra").StartRestTime(188);
        Shots.CloseAll(game);
        game.Tap("BottomMenu/quests");
        game.Tap("QuestPanel/place1/ready");
        Choose(game, "Colette");
        Choose(game, "Blair");
    }
}
