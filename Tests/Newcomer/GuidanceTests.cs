namespace CopperKettle.Tests.Newcomers;

using System.Numerics;
using NSCraft;
using NSCraft.View;
using NSMapCharacter.View;
using NSMapObject.View;
using NSQuest.View;
using NSTutorial;
using SkiaSharp;

/// <summary>The hand leads to the place it means, and holds nobody who can't get on.</summary>
public sealed class GuidanceTests
{
    static TutorialController Tutorial => TutorialController.Instance;
    const string Hand = "TutorialPanel/tutorialButton";

    [Fact]
    public void Whoever_looks_at_the_heroines_first_is_led_to_the_quest_all_the_same()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        var player = new Newcomer(game);
        while (Move.StepNow != "Quests_06_SendQuest") player.Play();
        game.Tap("BottomMenu/characters");
        for (var acts = 0; Move.StepNow == "Quests_06_SendQuest"; acts++)
        {
            Assert.True(acts < 40, game.Text());
            player.Play();
        }
        game.AssertNoComplaints();
    }

    [Fact]
    public void What_the_mark_of_a_button_says_is_read_while_the_hand_points_there()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Tutorial.Lead(this, new Way(Place.On<CraftButton>()));
        game.Until(() => game.IsShown(Hand), "the hand");
        var framed = Mark();
        game.Object(Hand + "/Image").SetActive(false);
        Assert.Equal(Mark(), framed);

        SKColor[] Mark()
        {
            using var picture = SKBitmap.FromImage(game.Picture());
            var middle = HeadlessGame.PlaceOf(game.Object("BottomMenu/craft/dot/mark/text"));
            return [.. from x in Enumerable.Range(-5, 11) from y in Enumerable.Range(-8, 17) select picture.GetPixel((int)middle.X + x, Screen.Height - (int)middle.Y + y)];
        }
    }

    [Fact]
    public void Whoever_presses_what_is_closed_is_beckoned_to_what_is_open()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Tutorial.Lead(this, new Way(Place.On<CraftButton>()));
        game.Until(() => game.IsShown(Hand), "the hand");
        var (closed, floor) = (HeadlessGame.PlaceOf(game.Object("BottomMenu/inventory")), Screen.Size / 2);
        Assert.Equal("Beckon", AfterPressing(closed));
        Assert.Equal("Beckon", AfterPressing(floor));

        // New furniture is being moved about.
        Tutorial.EnableMapInput();
        Assert.Equal("Beckon", AfterPressing(closed));
        Assert.Equal("Tap", AfterPressing(floor));
        game.AssertNoComplaints();

        string AfterPressing(Vector2 place)
        {
            game.Run(1);
            game.Drag(place, place + new Vector2(40, 0));
            Assert.Null(Keys.TopWindow);
            return game.Object(Hand).Require<Animator>().CurrentClip;
        }
    }

    [Fact]
    public void Whoever_wants_to_read_about_a_blueprint_doesnt_craft_it()
    {
        using var game = HeadlessGame.Start("Crafting_03_CraftSword_1_1").OpenShop();
        var player = new Newcomer(game);
        ItemViewActive? Card() => Scenes.All<ItemViewActive>().FirstOrDefault(card => card.Object.Active);
        while (Card() == null) player.Play();
        game.Until(() => game.IsShown(Hand), "the hand");
        game.Run(1);
        var card = Card()!.Object;
        game.TapAt(HeadlessGame.PlaceOf(card.All<Button>().Single(button => button.Object.Name == "info").Object));
        Assert.Empty(CraftController.Instance.Craft.CraftedBlueprints);
        game.TapAt(HeadlessGame.PlaceOf(card));
        Assert.Single(CraftController.Instance.Craft.CraftedBlueprints);
        game.AssertNoComplaints();
    }

    [Fact]
    public void Whom_the_hand_means_can_be_pressed_herself_and_nobody_else()
    {
        using var game = HeadlessGame.Start("Trade_03_SellItem").OpenShop();
        game.Until(() => game.IsShown("TutorialMapButton/tutorialButton"), "the hand at her bubble");
        Press("Marlo");
        Assert.False(game.IsShown("CustomerPanel/sell"));
        Press("Colette");
        Assert.True(game.IsShown("CustomerPanel/sell"));
        game.AssertNoComplaints();

        void Press(string name)
        {
            var figure = Scenes.All<MapCharacterView>().Single(walker => walker.CharacterName == name).Object.All<Figure>().First();
            var place = HeadlessGame.PlaceOf(figure.Object);
            Pointer.Press(place);
            // Quick hands are somewhere else already.
            Pointer.Move(place + new Vector2(300, 0));
            game.Run(0.1);
            Pointer.Release(Pointer.Position);
            game.Run(1);
        }
    }

    [Fact]
    public void The_first_new_rack_can_be_turned_before_it_is_placed()
    {
        using var game = HeadlessGame.Start("Furniture_07_BuyRack").OpenShop();
        var player = new Newcomer(game);
        while (!game.IsShown("AddMapObjectInShop/flip")) player.Play();
        game.Until(() => game.IsShown(Hand), "the hand");
        var rack = Scenes.All<MapObjectView>().Single(piece => piece.Instance.MapObjectId == "Armor Rack").Instance;
        game.Tap("AddMapObjectInShop/flip");
        Assert.True(rack.IsFlipped);
        game.AssertNoComplaints();
    }

    /// <summary>A step that nobody can finish, whatever the reason.</summary>
    [Fact]
    public void Whoever_is_led_in_a_circle_can_leave_the_hand_until_she_is_back_in_the_shop()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        Tutorial.Lead(this, new Way(Place.On<CraftButton>()));
        game.Until(() => game.IsShown(Hand), "the hand");
        game.Press(Key.Escape);
        game.Run(0.2);
        Assert.True(game.IsShown(Hand));
        game.Tap(Hand);

        // The workbench covers the way: the hand points at its X, and Escape is as good.
        game.Until(() => game.IsShown("CraftPanel/content") && game.IsShown(Hand), "the hand at the X");
        game.Press(Key.Escape);
        game.Until(() => !game.IsShown("CraftPanel/content"), "the shop");

        game.Until(() => game.IsShown(Hand), "the workbench again");
        game.Press(Key.Escape);
        game.Run(2);
        Assert.False(game.IsShown(Hand));
        game.Tap("BottomMenu/tasks");
        game.Run(2);
        Assert.True(game.IsShown("GameTaskPanel/content"));
        game.CloseWindows();
        game.Until(() => game.IsShown(Hand), "the hand in the shop");
        game.AssertNoComplaints();
    }

    /// <summary>Behind the last word stands the counter.</summary>
    [Fact]
    public void Whoever_presses_once_too_often_after_the_first_talk_is_led_all_the_same()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        game.Until(() => game.IsShown("StoryScreen"), "the story");
        game.SkipStory();
        game.Until(() => game.IsShown("TutorialDialoguePanel/content"), "the talk");
        var player = new Newcomer(game);
        while (game.IsShown("TutorialDialoguePanel/content")) player.Play();
        game.Run(0.4);
        game.TapAt(Screen.Size / 2);
        Assert.True(game.IsShown("MapObjectSelect/content"));
        while (PopupController.Instance.Shown != null) player.Play();
        game.Run(2);
        Assert.True(game.IsShown(Hand));
        game.AssertNoComplaints();
    }

    /// <summary>The room of wishes has no way out yet.</summary>
    [Fact]
    public void What_the_menu_still_locks_opens_from_nowhere_else()
    {
        using var game = HeadlessGame.Start("AdvanceCrafting_01_MakeGold").OpenShop();
        game.Run(1);
        UIController.Instance.OpenCharactersPanel();
        game.Tap(Scenes.All<HeroWindow>().Last(card => card.Object.Active).Object);
        game.Run(1);
        game.Tap("EquipHero/pullHerButton");
        Assert.Contains("isn't open", game.Text("InfoText"));
        game.CloseWindows();
        game.Run(3);
        game.TapAt(HeadlessGame.PlaceOf(Scenes.All<MapObjectView>().Single(piece => piece.Instance.MapObjectId == "Iron Bin").Object));
        game.Run(0.5);
        game.Tap("MapObjectSelect/content/inside");
        Assert.Contains("isn't open", game.Text("InfoText"));
        game.AssertNoComplaints();
    }

    [Fact]
    public void A_first_masterpiece_that_cannot_be_made_finer_is_just_taken_and_the_next_one_polished()
    {
        using var game = HeadlessGame.Start("new").OpenShop();
        var player = new Newcomer(game);
        void PlayTo(Func<bool> moment)
        {
            for (var acts = 0; !moment(); acts++)
            {
                Assert.True(acts < 200, game.Text());
                player.Play();
            }
        }

        PlayTo(() => Tutorial.TutorialHolder.Tutorials.Contains("UpgradeItem") && CraftController.Instance.Craft.CraftedBlueprints.Count > 0);
        CraftController.Instance.Craft.CraftedBlueprints[0].CraftedItem.ForceQuality(BlueprintQualityRepository.Instance.GetAll()[^1]);
        PlayTo(() => game.IsShown("Masterpiece/content"));
        game.Run(1);
        Assert.False(game.IsShown("TutorialDialoguePanel/content"));
        game.Tap("Masterpiece/collectButton");
        PlayTo(() => CraftController.Instance.Craft.CraftedBlueprints.Count > 0);
        CraftController.Instance.Craft.CraftedBlueprints[0].CraftedItem.ForceQuality(BlueprintQualityRepository.Instance.GetByID("Fine")!);
        PlayTo(() => game.IsShown("TutorialDialoguePanel/content"));
        PlayTo(() => !Tutorial.TutorialHolder.Tutorials.Contains("UpgradeItem"));
        game.AssertNoComplaints();
    }
}
