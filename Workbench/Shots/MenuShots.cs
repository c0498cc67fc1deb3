namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft;
using NSIAP;
using NSQuest;
using NSQuest.Save;
using NSReward.Model;
using NSWorker;

/// <summary>The main screen, its menus, and the windows that all features share.</summary>
static class MenuShots
{
    static Shot In(string name, Action<HeadlessGame> steps, string profile = "rich") => new(name, game =>
    {
        game.OpenShop();
        steps(game);
        game.Run(0.6);
    }, profile);

    /// <summary>Columns and bar with every kind of mark.</summary>
    static void ShowMarks(HeadlessGame game)
    {
        Sign?[] signs = [Sign.Red(true), Sign.Red(2), Sign.Red(true, "!"), Sign.Teal(true), Sign.Teal(12), null];
        string[] pictures = ["calendar", "season-pass", "trophy", "event-stage", "store", "gift-code"];
        var columns = Scenes.All<SideColumn>().ToArray();
        for (var i = 0; i < pictures.Length; i++)
        {
            var sign = signs[i];
            var column = columns.First(c => c.Object.Name == (i < 4 ? "PlayColumn" : "StoreColumn"));
            var button = Templates.Create("SideButton", column.Object);
            if (i < 2) button.SiblingIndex = 1 + i;
            button.Find("picture")!.Require<Image>().LoadSprite(pictures[i]);
            button.Find("caption")!.Require<Label>().SetLocalize(TimeSpan.FromHours(5 + 20 * i));
            button.Find("dot")!.Require<Dot>().Ask(() => sign);
        }
        string[] buttons = ["craft", "quests", "tasks", "characters", "diary"];
        foreach (var (name, sign) in buttons.Zip(signs)) Dot.On(BottomMenu.Instance, name).Ask(() => sign);
        foreach (var name in (string[])["buildings", "gacha", "chat"]) game.Object("BottomMenu/" + name).Require<Button>().Interactable = false;
        game.Object("BottomMenu/chat").Require<MenuButton>().ShowLevel(10);
        game.Run(0.5);
        game.Object("BottomMenu/gacha").Require<Button>().Interactable = true;
        game.Run(0.1);
    }

    static string Text(string key) => LocalizationRepository.GetText(key);

    public static readonly Shot[] All =
    [
        In("main-first-day", _ => { }, "taught"),
        In("main-busiest", game =>
        {
            while (CraftController.Instance.Craft.SlotCount < 6) CraftController.Instance.UnlockCraftingSlot();
            for (var i = 0; i < 6; i++) CraftController.Instance.CraftItem(BlueprintRepository.Instance.GetByID("Sword_1_1")!);
            NSTutorial.TutorialController.Instance.ShowTutorialTask(() => LocalizationRepository.GetText("TutorialMakeGold", "250"), NSTutorial.TutorialController.TaskIcon);
            game.Run(2);
        }, "late"),
        In("main-marks", game => ShowMarks(game)),
        In("main-menu", game => game.Tap("TopMenu/menu")),
        In("design-menu", game => game.Tap("BottomMenu/design")),
        In("characters-heroines", game =>
        {
            MeetHeroines();
            game.Run(5);
            Shots.CloseAll(game);
            game.Tap("BottomMenu/characters");
        }),
        In("characters-workers", game =>
        {
            WorkerController.Instance.Workers.GetWorker("Ember")!.AddXP(42);
            Shots.CloseAll(game);
            game.Tap("BottomMenu/characters");
            game.Tap("Characters/workersTab");
        }),
        In("counter-research", game =>
        {
            CurrenciesController.Instance.Put(new ResearchScroll(12));
            game.Run(3);
            CraftController.Instance.NotifyAll("OnOpenCraftPanel");
        }),
        In("counter-shard-dust", game =>
        {
            CurrenciesController.Instance.Put(ShardDust.ValueOf(340));
            game.Run(3);
            IAPController.Instance.NotifyAll("OnOpenShardDustOffersWindow");
        }),
        In("counter-gacha", game =>
        {
            CurrenciesController.Instance.Put(new GachaCrystal(8));
            game.Run(3);
            Templates.Create("GachaCrystalView", game.Object("GoldView").Parent!).MoveToFirst();
        }),
        In("toast-missing", _ => CurrenciesController.Instance.Take(Gold.ValueOf(20_000))),
        In("counter-hint", game =>
        {
            Hollix.Pointer.Move(HeadlessGame.PlaceOf(game.Object("GoldView/smoothLerpText")));
            game.Run(0.5);
        }),
        In("energy-spent", _ => CurrenciesController.Instance.Take(Energy.ValueOf(5))),
        In("yes-no", _ => UIController.Instance.OpenYesNoWindow(Text("VantoraLogout"), Text("VantoraGuestLogoutWarning"), () => { })),
        In("info-text", _ => UIController.Instance.OpenInfoTextWindow("Energy", "Tip5")),
        In("buy-question", _ => UIController.Instance.OpenBuyQuestionWindow(Text("NewPlot"), Crystal.ValueOf(30), () => { }, Gold.ValueOf(900), () => { })),
        In("buy-question-poor", _ => UIController.Instance.OpenBuyQuestionWindow(Text("NewPlot"), Crystal.ValueOf(3000), () => { })),
        In("rush", _ => OpenRush()),
        In("crystal-note", game =>
        {
            OpenRush();
            game.Run(0.5);
            game.Tap("RushWindow/crystalPrice");
        }),
        In("items-received", _ => UIController.Instance.RewardsReceived(Rewards("Gold|250", "Research Scroll|2", "Crystal|5", "Energy|10", "ShardDust|30"))),
        In("item-received", _ => UIController.Instance.ItemReceived(Text("Crystal"), "Crystal", 20)),
        In("pickup", game =>
        {
            UIController.Instance.RewardsReceived(Rewards("Gold|250", "Crystal|5"));
            game.Run(0.5);
            game.Tap("ItemsReceived/continue");
            game.Run(1.2);
        }),
        In("level-up", game =>
        {
            PlayerLevelController.Instance.AddExperience(400);
            game.Run(1);
        }),
        In("tooltip", game =>
        {
            PlayerLevelController.Instance.AddExperience(400);
            game.Run(1.5);
            Hollix.Pointer.Press(HeadlessGame.PlaceOf(game.Object("PlayerLevelUpInfoView/unlockedItems").Children[1]));
        }),
    ];

    /// <summary>One in each state a card can show.</summary>
    static void MeetHeroines()
    {
        var heroes = QuestController.Instance.Quests.QuestHeroes;
        QuestHero Hire(string id, int experience)
        {
            QuestController.Instance.ClaimHeroShardReward(id, id, 30, false);
            var hero = heroes.GetQuestHero(id)!;
            heroes.BuyQuestHero(hero);
            hero.AddExperince(experience);
            heroes.ReadyToBuyHeroSeen(hero);
            return hero;
        }
        Hire("Colette", 60);
        Hire("Blair", 30).StartRestTime(760);
        QuestController.Instance.StartQuest(QuestController.Instance.Quests.GetQuestInstance("Oak of Ages")!, [Hire("Emma", 10)], null);
        Hire("Virid", 0);
        foreach (var (id, shards) in new[] { ("Tamsin", 20), ("Maren", 14), ("Ysra", 3) }) QuestController.Instance.ClaimHeroShardReward(id, id, shards, false);
    }

    static void OpenRush() => UIController.Instance.OpenRushWindow(
        Text("Iron Mine"), "iron-mine", Timer.For(TimeSpan.FromSeconds(1260)), 3600, price => CurrenciesController.Instance.Take(price));

    static List<Reward> Rewards(params string[] amounts) => [.. amounts.Select(a => (Reward)new CurrencyReward(a))];
}
