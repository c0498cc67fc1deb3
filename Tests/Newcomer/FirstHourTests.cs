namespace CopperKettle.Tests.Newcomers;

using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Repository;
using NSCraft.Save;
using NSCustomer;
using NSInventory;
using NSMapObject;
using NSMapObject.View;
using NSRack;
using NSRack.Save;
using NSTutorial;
using NSTutorial.Model;
using NSTutorial.Save;
using NSTutorial.View;

/// <summary>Somebody who knows nothing follows the hand, and has a shop of her own at the end.</summary>
public sealed class FirstHourTests : IObserver
{
    const double Hour = 3600;
    double start, firstSale;

    static TutorialHolder Tutorial => TutorialController.Instance.TutorialHolder;

    [ObserverMethod]
    void OnSellItem(NSCustomer.Save.CustomerInstance customer)
    {
        if (firstSale == 0) firstSale = FrameTime.UnscaledNow - start;
    }

    Newcomer PlayThrough(HeadlessGame game, Action<string>? atEachStep = null, Action? between = null)
    {
        var player = new Newcomer(game);
        start = FrameTime.UnscaledNow;
        CustomerController.Instance.Attach(this);
        var step = "";
        while (!Tutorial.IsFinished)
        {
            if (Move.StepNow != step) atEachStep?.Invoke(step = Move.StepNow);
            player.Play();
            between?.Invoke();
            Assert.True(FrameTime.UnscaledNow - start < Hour, $"Stuck at {Newcomer.At}\n{game.Text()}\n{string.Join('\n', game.Complaints)}");
            foreach (var missing in (string[])["TutorialNeedsGold", "TutorialNeedsRoom", "TutorialNeedsStorage"])
                Assert.DoesNotContain(LocalizationRepository.GetText(missing), game.Text("TutorialTask"));
        }
        game.Run(1);
        Assert.All(Scenes.All<TutorialLockButton>(includeInactive: true), locked => Assert.True(locked.Button.Interactable, locked.GetType().Name));
        Assert.Empty(Tutorial.HiddenGameObjects);
        Assert.Null(ComingBack.Look(game));
        game.AssertNoComplaints();
        return player;
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    public void A_newcomer_gets_through_and_sells_within_four_minutes(int width, int height)
    {
        using var game = HeadlessGame.Start("new", width: width, height: height).OpenShop();
        var player = PlayThrough(game);
        Assert.InRange(firstSale, 1, 240);
        Assert.InRange(player.LongestTalk, 1, 20);
        Assert.True(CurrenciesController.Instance.CanTake(Gold.ValueOf(1)));
    }

    [Fact]
    public void Whoever_closes_the_game_at_every_step_gets_through_as_well()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        PlayThrough(game, _ =>
        {
            game.Run(1);
            game.CloseAndPlayOn();
            game.OpenShop();
        });
    }

    /// <summary>Some windows come back with the game. Nobody knows what such a one waits for if it doesn't answer.</summary>
    [Fact]
    public void Whoever_comes_back_to_a_window_can_close_it_at_once()
    {
        const double patience = 2;
        using var game = HeadlessGame.Start("new").OpenShop();
        var (seen, cameBack) = (new HashSet<string>(), 0);
        PlayThrough(game, between: () =>
        {
            if (Keys.TopWindow is not Component window || !seen.Add(window.Object.Path)) return;
            game.CloseAndPlayOn();
            game.OpenShop();
            game.Run(patience);
            if (Keys.TopWindow is not Component again) return;
            cameBack++;
            Assert.False(new Newcomer(game).Play() == "waits", $"{again.Object.Path} doesn't answer at {Newcomer.At}");
        });
        Assert.True(cameBack > 2);
    }

    /// <summary>The music, the language and the way out are never locked; the hand comes back when she does.</summary>
    [Fact]
    public void Whoever_changes_the_language_at_every_step_gets_through_as_well()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        var (language, visited) = ("en", new HashSet<string>());
        PlayThrough(game, between: () =>
        {
            if (!game.IsShown("TopMenu/menu") || game.CoverOf(game.Object("TopMenu/menu")) != null || !visited.Add($"{Move.StepNow} {IsLed()}")) return;
            var (step, isLed) = (Move.StepNow, IsLed());
            game.Tap("TopMenu/menu");
            game.Run(1);
            Assert.False(IsLed(), step);
            game.Tap("MainMenu/language/button");
            game.Run(0.5);
            language = language == "en" ? "de" : "en";
            game.Tap($"LanguagesPanel/{language}");
            game.Until(() => !game.IsShown("LanguagesPanel/content"), "the language");
            game.Run(12);
            Assert.True(game.IsShown("MainMenu/content"), step);
            game.Press(Key.Escape);
            Assert.False(game.IsShown("MainMenu/content"), step);
            if (isLed) game.Until(IsLed, $"the hand at {step}");
        });
        Assert.True(visited.Count > 20, string.Join(", ", visited));

        bool IsLed() => game.IsShown("TutorialPanel/tutorialButton") || game.IsShown("TutorialMapButton/tutorialButton");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whoever_presses_everything_else_as_well_gets_through(int seed)
    {
        var dice = new Random(seed);
        Key[] keys = [Key.Escape, Key.Enter, Key.Tab, Key.Space];
        using var game = HeadlessGame.Start("new", seed: seed).OpenShop();
        PlayThrough(game, between: () =>
        {
            if (dice.Next(3) > 0) return;
            if (dice.Next(2) == 0) game.Press(keys[dice.Next(keys.Length)]);
            else game.TapAt(new(dice.Next(Screen.Width), dice.Next(Screen.Height)));
        });
    }

    [Fact]
    public void Posy_names_the_gold_that_is_taken_for_her_shop()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        string[] opened = [AdvanceCrafting_02_Story_tut_05.TailorShopBuildingId, AdvanceCrafting_03_BuyLeatherBin.LeatherResourceBuildingId];
        var taken = opened.Sum(id => BuildingRepository.Instance.GetByID(id)!.GoldCost.Value);
        Assert.Contains($" {taken} gold", LocalizationRepository.GetText("tut_05_shop_3"));
    }

    /// <summary>Spent on something else, filled up: the hand steps back, says what is missing, and comes again.</summary>
    [Theory]
    [InlineData("Furniture_04_PickUpArmor_1_1", "TutorialNeedsStorage")]
    [InlineData("AdvanceCrafting_03_BuyLeatherBin", "TutorialNeedsGold")]
    [InlineData("AdvanceCrafting_03_BuyLeatherBin", "TutorialNeedsRoom")]
    public void Without_gold_or_room_the_player_goes_on_alone_until_there_is(string at, string missing)
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        var player = new Newcomer(game);
        void Play(Func<bool> until)
        {
            var begun = FrameTime.UnscaledNow;
            while (!until())
            {
                player.Play();
                Assert.True(FrameTime.UnscaledNow - begun < Hour, $"Stuck at {Newcomer.At}");
            }
        }

        Play(() => Move.StepNow == at);
        var swords = new CraftedItem("Sword_1_1", "Basic");
        var racks = Enumerable.Range(0, 4).Select(i => new RackInstance(RackRepository.Instance.GetByID("Weapon Rack")!, new Tile(i, 20))).ToArray();
        if (missing == "TutorialNeedsStorage") InventoryController.Instance.PutCraftedItems(swords, 50);
        if (missing == "TutorialNeedsRoom") foreach (var rack in racks) RackController.Instance.Racks.AddToShop(rack);

        Play(() =>
        {
            // Somebody may buy meanwhile.
            if (missing == "TutorialNeedsGold") CurrenciesController.Instance.TakeWithoutQuestion(Gold.ValueOf(CurrenciesController.Instance.GetValue(Gold.Id)));
            return game.Text("TutorialTask").Contains(LocalizationRepository.GetText(missing));
        });
        Assert.True(TutorialController.Instance.IsInputEnabled);
        // The store comes later.
        game.Tap("CrystalView/buy");
        Assert.Contains("isn't open", game.Text("InfoText"));
        if (missing == "TutorialNeedsStorage") InventoryController.Instance.TakeCraftedItems(swords, 45);
        if (missing == "TutorialNeedsRoom") foreach (var rack in racks) RackController.Instance.Racks.RemoveFromShop(rack);
        Play(() => Move.StepNow != at);
        game.AssertNoComplaints();
    }

    [Fact]
    public void New_furniture_is_suggested_where_nothing_hides_it()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        var player = new Newcomer(game);
        foreach (var step in (string[])["Furniture_07_BuyRack", "AdvanceCrafting_03_BuyLeatherBin"])
        {
            while (Move.StepNow != step || Scenes.Find<TutorialAddMapObjectInShopConfirmButton>() == null) player.Play();
            game.Run(0.5);
            var standing = MapObjectFacade.AllMapObjectInstancesInShop.ToArray();
            var fresh = Scenes.All<MapObjectView>().Single(view => !standing.Contains(view.Instance)).Instance.TileGrid;
            Assert.DoesNotContain(standing, piece => Enumerable.Range(0, 3).Any(behind => piece.TileGrid.MoveBy(behind, behind).Overlaps(fresh)));
        }
    }

    [Fact]
    public void New_furniture_stays_in_hand_until_it_fits()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        var player = new Newcomer(game);
        while (Scenes.Find<TutorialAddMapObjectInShopConfirmButton>() == null) player.Play();
        game.Run(0.5);
        var rack = Scenes.All<MapObjectView>().Single(view => !MapObjectFacade.AllMapObjectInstancesInShop.Contains(view.Instance)).Object;
        var place = HeadlessGame.PlaceOf(rack);
        game.Drag(place, new(100, Screen.Height / 2));
        game.Run(60);
        Assert.False(game.IsShown("TutorialPanel/tutorialButton"));
        game.Drag(HeadlessGame.PlaceOf(rack), place);
        game.Run(0.5);
        game.Tap("TutorialPanel/tutorialButton");
        Assert.NotEqual("Furniture_07_BuyRack", Move.StepNow);
        game.AssertNoComplaints();
    }

    [Fact]
    public void Nobody_is_called_away_from_the_counter()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        var player = new Newcomer(game);
        while (Move.StepNow != "AdvanceCrafting_01_MakeGold") player.Play();
        game.Until(() => CustomerController.Instance.Customers.ReadyToBuy.Count > 1, "two customers");
        CurrenciesController.Instance.Put(Gold.ValueOf(249 - CurrenciesController.Instance.GetValue(Gold.Id)));
        while (!game.IsShown("CustomerPanel/content")) player.Play();
        game.Tap("CustomerPanel/sell");
        game.Run(3);
        Assert.True(game.IsShown("CustomerPanel/content"));
        Assert.Contains("250/250", game.Text("TutorialTask"));
        while (game.IsShown("CustomerPanel/content")) player.Play();
        // Whoever bought last is still seen.
        Assert.False(game.IsShown("TutorialDialoguePanel/content"));
        game.Until(() => game.IsShown("TutorialDialoguePanel/content"), "Posy");
        // She says who she is before anything of hers is learned.
        game.Run(5);
        Assert.False(game.IsShown("BlueprintResearch/blueprintResearchedContent"));
        while (game.IsShown("TutorialDialoguePanel/content")) player.Play();
        game.Until(() => game.IsShown("BlueprintResearch/blueprintResearchedContent"), "her first plan");
        game.AssertNoComplaints();
    }

    [Fact]
    public void The_task_bar_shows_what_it_asks_for()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        var player = new Newcomer(game);
        foreach (var (step, picture) in new[] { ("Crafting_03_CraftSword_1_1", "Sword_1_1"), ("AdvanceCrafting_01_MakeGold", Gold.Id) })
        {
            while (Move.StepNow != step || !game.IsShown("TutorialTask/place/imageText")) player.Play();
            Assert.Equal(picture, game.Object("TutorialTask/place/imageText/image").Require<Image>().Sprite?.Name);
        }
    }
}
