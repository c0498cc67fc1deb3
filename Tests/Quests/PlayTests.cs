namespace CopperKettle.Tests;

using NSBuilding;
using NSConsumables.View;
using NSCopperKettle.Model;
using NSCraft.Save;
using NSInventory;
using NSQuest;
using NSQuest.Save;
using NSQuest.View;

/// <summary>Quests as a player plays them, with nothing but buttons.</summary>
public sealed class PlayTests : IDisposable
{
    readonly HeadlessGame game = HeadlessGame.Start("taught", seed: 3).OpenShop();

    public void Dispose()
    {
        var complaints = game.Complaints.ToArray();
        game.Dispose();
        Assert.Empty(complaints);
    }

    static Quests Quests => QuestController.Instance.Quests;
    static QuestHero Virid => Quests.QuestHeroes.GetQuestHero("Virid")!;

    void TapFirst<T>(Func<T, bool> which) where T : Component => game.Tap(Scenes.All<T>(includeInactive: false).First(which).Object);
    void TapHeroine(string id) => TapFirst<HeroWindow>(card => card.Customer.GetID() == id);

    [Fact]
    public void Exploring_is_quiet_until_its_gold_is_there()
    {
        var wallet = CurrenciesController.Instance;
        PlayerLevelController.Instance.AddExperience(5000);
        for (game.Run(2); Keys.TopWindow != null; game.Run(0.5)) game.Press(Key.Escape);
        wallet.Empty(Gold.Id);
        game.Tap("BottomMenu/quests");
        Button Explore() => Scenes.All<QuestView>().Select(place => place.Object.Find("explore")!).First(button => button.Active).Require<Button>();
        string Look() => Theme.Current.Buttons.First(style => style.Value.Look == Explore().Look).Key;
        Assert.Equal("quiet", Look());
        wallet.Put(Gold.ValueOf(1000000));
        Assert.Equal("primary", Look());
    }

    /// <param name="closes">The window is closed after every step.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_heroine_is_hired_dressed_and_sent_and_comes_home(bool closes)
    {
        void Pause(TimeSpan later = default)
        {
            if (!closes) return;
            game.CloseAndPlayOn(later);
            game.OpenShop();
        }

        InventoryController.Instance.PutCraftedItems(new CraftedItem("Armor_1_1", CraftedItem.BasicQuality), 1);
        Hire("Virid");
        Pause();
        Dress("Virid", "Outfit");
        Assert.Equal("Armor_1_1", Virid.Slots.Single().Value.Id);
        Pause();

        Send("Virid");
        Assert.Contains("4m", game.Text("QuestPanel/slots"));
        Pause(TimeSpan.FromMinutes(2));
        Assert.Equal(Virid, Assert.Single(Quests.QuestHeroes.OutOfShop));
        game.Skip(TimeSpan.FromMinutes(5));
        Pause(TimeSpan.FromHours(8));

        if (!game.IsShown("QuestPanel/content")) game.Tap("BottomMenu/quests");
        game.Run(0.5);
        game.Tap("QuestPanel/place1/ready");
        Assert.Contains("Greet those who are back", game.Text("BuyQuestSlotWindow"));
        game.Press(Key.Escape);
        Greet();
        Assert.Contains("XP", game.Text("QuestResult"));
        Assert.True(InventoryController.Instance.Components.Count("Oak Bark") > 0);
        game.Tap("QuestResult/continue");
        if (game.IsShown("YesNoWindow/content")) game.Tap("YesNoWindow/yes");
        Pause();
        Assert.True(Virid.Resting);
        Pause(TimeSpan.FromHours(1));
        game.Skip(TimeSpan.FromMinutes(11));
        Send("Virid");
        Assert.Single(Quests.QuestRuns);
        game.Tap("QuestPanel/shop");
        Assert.False(game.IsShown("QuestPanel/content"));
    }

    [Fact]
    public void What_she_lacks_is_crafted_from_where_it_is_missed()
    {
        Hire("Virid");
        OpenHeroine("Virid");
        TapFirst<GearCard>(card => card.Slot.GetID() == "Outfit");
        game.Run(0.5);
        game.Tap("EquipHero/changeEquipment/craft");
        game.Run(0.5);
        TapFirst<NSCraft.View.ItemViewActive>(_ => true);
        Assert.Equal("Armor_1_1", Assert.Single(NSCraft.CraftController.Instance.Craft.CraftedBlueprints).Blueprint.GetID());
        OpenHeroine("Virid");
        Assert.False(game.IsShown("EquipHero/changeEquipment"));

        // Whoever goes to the store from there doesn't find the list with the next heroine.
        TapFirst<GearCard>(_ => true);
        game.Run(0.5);
        game.Tap("CrystalView/buy");
        game.Run(0.5);
        game.Tap("GachaPanel/closeButton");
        OpenHeroine("Virid");
        Assert.False(game.IsShown("EquipHero/changeEquipment"));
    }

    [Fact]
    public void What_is_taken_off_with_a_double_click_stays_off()
    {
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Armor_1_1", CraftedItem.BasicQuality), 1);
        Hire("Virid");
        Dress("Virid", "Outfit");
        OpenHeroine("Virid");
        TapFirst<GearCard>(card => card.Slot.GetID() == "Outfit");
        game.Run(0.3);
        TapFirst<GearCardItem>(_ => true);
        game.TapAt(Pointer.Position, isSecond: true);
        Assert.Empty(Virid.Slots);
    }

    [Fact]
    public void Three_go_against_a_boss_and_the_weather_tells_how_it_will_go()
    {
        for (var i = 0; i < 8; i++) BuildingController.Instance.Buildings.GetBuilding("Barracks")!.LevelUp();
        CurrenciesController.Instance.Put(Gold.ValueOf(20_000));
        foreach (var id in new[] { "Blair", "Emma" }) QuestController.Instance.ClaimHeroShardReward(id, id, 60, false);
        for (game.Run(2); Keys.TopWindow != null; game.Run(0.5)) game.Press(Key.Escape);
        foreach (var id in new[] { "Virid", "Blair", "Emma" }) Hire(id);
        Quests.QuestHeroes.GetQuestHero("Blair")!.AddExperince(1000);
        var oak = Quests.GetQuestInstance("Oak of Ages")!;
        while (!oak.IsBossFightReady) oak.AddRun();
        oak.QuestLevel.bossPowerSuccess = [50, 80, 300, 400];

        game.Tap("BottomMenu/quests");
        Assert.Contains("Boss fight", game.Text("QuestPanel/place1"));
        game.Tap("QuestPanel/place1/ready");
        string Outlook() => game.Text("PartySelection/outlookName");
        var seen = new List<string> { Outlook() };
        foreach (var id in new[] { "Virid", "Emma", "Blair" })
        {
            TapHeroine(id);
            seen.Add(Outlook());
        }
        Assert.Equal(["Hopeless", "Hopeless", "Risky", "Certain"], seen);
        game.Tap(Scenes.All<HeroView>().First(view => view.QuestHero == Virid).Object.Find("remove")!);
        Assert.Equal("Fair", Outlook());
        TapHeroine("Virid");

        game.Tap("PartySelection/startQuestButton");
        game.Run(1);
        QuestController.Instance.NotifyAll("OnQuestSlotAdded");
        game.Run(0.1);
        Assert.Equal(3, Scenes.All<PartyFigure>(includeInactive: false).Select(walker => walker.Rect.AnchoredPosition.X).Distinct().Count());
        game.Skip(TimeSpan.FromMinutes(6));
        Greet();
        Assert.Contains("The boss is beaten!", game.Text("QuestResult"));
        Assert.Equal((2, 0), (oak.Level, oak.Runs));
    }

    [Fact]
    public void Broken_gear_waits_for_a_decision_also_when_the_game_is_closed()
    {
        InventoryController.Instance.PutCraftedItems(new CraftedItem("Armor_1_1", CraftedItem.BasicQuality), 1);
        InventoryController.Instance.PutConsumable("Whetstone", 1);
        Hire("Virid");
        Dress("Virid", "Outfit");
        foreach (var row in QuestSystemRepository.Instance.QuestSystem.gearBreakingPercentages) row.value = 100;
        Virid.AddPowerBoost(5000);
        var oak = Quests.GetQuestInstance("Oak of Ages")!;
        while (!oak.IsBossFightReady) oak.AddRun();
        Send("Virid");
        Assert.Empty(Virid.Slots);
        game.Skip(TimeSpan.FromMinutes(6));
        Greet();

        game.CloseAndPlayOn(TimeSpan.FromHours(8));
        game.OpenShop();
        game.Run(1);
        var (gold, price) = (CurrenciesController.Instance.GetValue(Gold.Id), game.Text("QuestResult/repairAllGoldPrice"));
        Assert.NotEqual("", price);
        // What the boss's fall has opened was told then.
        Assert.Contains("The boss is beaten! Oak of Ages", game.Text("QuestResult"));
        game.Tap("QuestResult/repairAllConsumableButton");
        Assert.Equal("Armor_1_1", Assert.Single(Virid.Slots).Value.Id);
        game.Tap("QuestResult/continue");
        Assert.False(game.IsShown("QuestResult/content"));
        Assert.Equal(gold, CurrenciesController.Instance.GetValue(Gold.Id));

        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.False(game.IsShown("QuestResult/content"));
        Assert.Single(Virid.Slots);
    }

    [Fact]
    public void Supplies_make_a_heroine_stronger_wake_her_and_help_on_quests()
    {
        var store = InventoryController.Instance;
        Hire("Virid");
        OpenHeroine("Virid");
        // Purchases may arrive at any time.
        foreach (var supply in new[] { "Power Elixir", "Experience Tome", "Healing Salve" }) store.PutConsumable(supply, 3);
        var power = Virid.Power;
        game.Tap("EquipHero/herroAddPowerButton");
        TapFirst<ConsumableItem>(_ => true);
        game.Run(0.4);
        game.Tap("increasePowerWindow/plus");
        game.Tap("increasePowerWindow/use");
        Assert.Equal((power + 10, 1L), (Virid.Power, store.Consumables.Count("Power Elixir")));
        game.Run(0.4);
        CloseHeroine();

        game.Tap("BottomMenu/quests");
        game.Run(0.5);
        game.Tap("QuestPanel/place1/ready");
        TapHeroine("Virid");
        Assert.Contains("5m 00s", game.Text("PartySelection/quest"));
        store.PutConsumable("Hourglass", 3);
        game.Tap("PartySelection/questBoostButton");
        TapFirst<ConsumableItem>(_ => true);
        Assert.Contains("2m 30s", game.Text("PartySelection/quest"));
        game.Tap("PartySelection/startQuestButton");
        game.Run(1.2);
        Assert.Equal(2, store.Consumables.Count("Hourglass"));
        game.Skip(TimeSpan.FromSeconds(152));
        Greet();
        game.Tap("QuestResult/continue");

        game.Tap("QuestPanel/place1/ready");
        game.Run(0.3);
        game.Tap("PartySelection/healAllCharactersCard");
        game.Run(0.4);
        game.Tap("healAllCharactersWindow/heallAllConsumableButton");
        game.Run(0.4);
        TapHeroine("Virid");
        Assert.True(game.Object("PartySelection/startQuestButton").Require<Button>().Interactable);
    }

    [Fact]
    public void A_party_waits_while_the_store_is_full()
    {
        Hire("Virid");
        Send("Virid");
        var inventory = InventoryController.Instance;
        inventory.PutComponents("Oak Bark", inventory.Components.Capacity);
        game.Skip(TimeSpan.FromMinutes(6));
        TapFirst<QuestSlot>(slot => slot.QuestRun is { Completed: true });
        Assert.Contains("No room left in your trunks. Upgrade one, or use what is in them.", game.Text("InfoText"));
        Assert.Single(Quests.QuestRuns);

        inventory.TakeComponents("Oak Bark", 1);
        Greet();
        Assert.Empty(Quests.QuestRuns);
    }

    [Fact]
    public void A_quest_and_a_rest_end_in_the_same_absence()
    {
        CurrenciesController.Instance.Put(Gold.ValueOf(1000));
        Hire("Virid");
        Hire("Colette");
        Send("Virid");
        Quests.QuestHeroes.GetQuestHero("Colette")!.StartRestTime(600);
        game.CloseAndPlayOn(TimeSpan.FromHours(8));
        game.OpenShop();
        Assert.False(Quests.QuestHeroes.GetQuestHero("Colette")!.Resting);
        Greet();
        Assert.True(Virid.Resting);
        Assert.Empty(Quests.QuestRuns);
    }

    void OpenHeroine(string id)
    {
        game.Tap("BottomMenu/characters");
        TapHeroine(id);
    }

    void Hire(string id)
    {
        OpenHeroine(id);
        game.Tap("EquipHero/buyHerButton");
        Assert.Contains(Quests.QuestHeroes.InShop, hero => hero.GetID() == id);
        CloseHeroine();
    }

    void Dress(string id, string slot)
    {
        OpenHeroine(id);
        TapFirst<GearCard>(card => card.Slot.GetID() == slot);
        game.Run(0.3);
        TapFirst<GearCardItem>(_ => true);
        game.Run(0.3);
        CloseHeroine();
    }

    void CloseHeroine()
    {
        game.Press(Key.Escape);
        game.Press(Key.Escape);
        game.Run(0.5);
    }

    void Send(params string[] party)
    {
        if (!game.IsShown("QuestPanel/content")) game.Tap("BottomMenu/quests");
        game.Run(0.5);
        game.Tap("QuestPanel/place1/ready");
        foreach (var id in party) TapHeroine(id);
        game.Tap("PartySelection/startQuestButton");
        game.Run(1.2);
    }

    void Greet()
    {
        if (!game.IsShown("QuestPanel/content")) game.Tap("BottomMenu/quests");
        game.Run(0.5);
        game.Press(Key.Enter);
        game.Run(2);
    }
}
