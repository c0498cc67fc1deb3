namespace CopperKettle.Tests.Interface;

using NSCopperKettle.Save;
using NSCraft;
using NSCraft.View;

public sealed class MenuTests : ShopGame
{
    [Theory]
    [InlineData("craft")]
    [InlineData("inventory")]
    [InlineData("design")]
    [InlineData("buildings")]
    [InlineData("quests")]
    [InlineData("characters")]
    [InlineData("tasks")]
    [InlineData("diary")]
    [InlineData("gacha")]
    [InlineData("chat")]
    public void Every_button_of_the_shop_leads_somewhere_or_says_that_it_opens_soon(string button)
    {
        if (!Game.Object("BottomMenu/" + button).Require<Button>().Interactable)
        {
            Assert.Equal("At level 5", Game.Text("BottomMenu/" + button));
            return;
        }
        var before = Keys.TopWindow;
        Game.Tap("BottomMenu/" + button);
        var isOpen = Keys.TopWindow != before || Game.IsShown("DesignMenu/content");
        Assert.True(isOpen != Game.IsShown("InfoText/content"), "either a window or a word");
        Assert.True(isOpen || Game.IsShown("EnergyView"), "the counters are those of the shop");
        Game.Press(Key.Escape);
    }

    [Fact]
    public void What_shows_only_a_time_says_its_name_to_the_mouse_and_goes_when_pressed()
    {
        var place = HeadlessGame.PlaceOf(Game.Object("PlayColumn/gifts"));
        Pointer.Move(place);
        Game.Run(1);
        Assert.Equal("Gift calendar", Game.Text("TooltipView"));
        Pointer.Press(place);
        Game.Run(0.1);
        Assert.False(Game.IsShown("TooltipView/content"));
        Pointer.Release(place);
        Game.Run(0.1);
    }

    [Fact]
    public void A_press_on_a_button_s_dot_is_one_on_the_button()
    {
        Game.Tap("BottomMenu/gacha/open/dot/mark");
        Assert.True(Game.IsShown("GachaPanel/content"));
    }

    [Fact]
    public void A_dot_seen_for_a_moment_again_and_again_keeps_its_size()
    {
        var mark = Game.Object("BottomMenu/gacha/open/dot/mark");
        for (var i = 0; i < 3; i++)
        {
            mark.SetActive(false);
            mark.SetActive(true);
            Game.Run(0.4);
        }
        Game.Run(4);
        Assert.Equal(1, mark.Transform.LocalScale.X, 3);
    }

    [Fact]
    public void A_room_of_its_own_hides_counters_and_account_button_until_something_is_to_be_paid()
    {
        PlayerLevelController.Instance.AddExperience(3000);
        Game.Run(1);
        Game.CloseWindows();
        (bool Purse, bool Account) Seen()
        {
            Game.Run(0.8);
            return (Game.Object("GoldView").InParents<OpacityGroup>() is not { Alpha: 0 }, Game.IsShown("WebViewButtonCanvas/WebViewButton"));
        }
        Assert.Equal((true, true), Seen());
        Game.Tap("BottomMenu/chat");
        Game.CloseWindowsOver("Panels/");
        Game.TakeItems();
        Assert.Equal((false, false), Seen());
        Game.Tap("ChatPanel/refill");
        Assert.Equal((true, false), Seen());
        Assert.False(Game.IsShown("CrystalView/buy"), "it can't be pressed here");
        Game.Press(Key.Escape);
        Assert.Equal((false, false), Seen());
        Game.Press(Key.Escape);
        Assert.Equal((true, true), Seen());
    }

    [Fact]
    public void The_main_menu_changes_the_volume_saves_and_closes_with_escape()
    {
        Game.Tap("TopMenu/menu");
        Game.Run(0.5);
        var slider = Game.Object("MainMenu/musicVolume").Rect;
        Game.TapAt(slider.ToScreen(new System.Numerics.Vector2(slider.Min.X + slider.Size.X / 4, 0)));
        Assert.Equal(0.25f, Profile.Instance.ProfileData!.SettingsHolder.MusicVolume, 2);

        Game.Tap("MainMenu/saveButton");
        Assert.False(Game.Object("MainMenu/saveButton").Require<Button>().Interactable);
        Game.Until(() => Game.IsShown("InfoText/content"), "the word that it is saved");
        Assert.Equal("Game saved successfully!", Game.Text("InfoText"));
        Assert.True(Game.Object("MainMenu/saveButton").Require<Button>().Interactable);

        Game.Press(Key.Escape);
        Assert.False(Game.IsShown("MainMenu/content"));
    }

    [Theory]
    [InlineData(640, 1080)]
    [InlineData(1600, 360)]
    public void The_menu_can_be_closed_in_the_narrowest_and_flattest_windows(int width, int height)
    {
        Screen.Resize(width, height);
        Game.Run(0.5);
        Game.Tap("TopMenu/menu");
        Game.Run(0.5);
        Game.Tap(Game.Object("MainMenu").All<KeyWindow>().First().CloseButton!.Object);
        Game.Run(0.5);
        Assert.False(Game.IsShown("MainMenu/content"));
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    [InlineData(640, 1000)]
    public void On_the_busiest_day_nothing_around_the_shop_covers_anything_else(int width, int height)
    {
        Screen.Resize(width, height);
        while (CraftController.Instance.Craft.SlotCount < 6) CraftController.Instance.UnlockCraftingSlot();
        for (var i = 0; i < 6; i++) CraftController.Instance.CraftItem(BlueprintRepository.Instance.GetByID("Sword_1_1")!);
        NSTutorial.TutorialController.Instance.ShowTutorialTask(() => "Call her home. It's free this time", "town");
        Game.Run(1);
        SceneObject[] shown =
        [
            .. ((string[])["BottomMenu", "PlayColumn", "StoreColumn", "TopMenu", "PlayerLevelView", "GoldView", "TutorialTask/place/imageText"]).Select(Game.Object),
            .. Scenes.All<CraftedItemView>().Select(craft => craft.Object),
        ];
        Assert.Equal(13, shown.Length);
        foreach (var (i, one) in shown.Index())
            Assert.DoesNotContain(shown[(i + 1)..], other => Overlap(one.Rect, other.Rect));
    }

    static bool Overlap(RectTransform one, RectTransform other)
    {
        var (a, b, c, d) = (one.ToScreen(one.Min), one.ToScreen(one.Max), other.ToScreen(other.Min), other.ToScreen(other.Max));
        return a.X < d.X && c.X < b.X && Math.Min(a.Y, b.Y) < Math.Max(c.Y, d.Y) && Math.Min(c.Y, d.Y) < Math.Max(a.Y, b.Y);
    }

    [Fact]
    public void Arranging_the_shop_has_its_own_bar_until_it_is_done()
    {
        Game.Tap("BottomMenu/design");
        Assert.False(Game.IsShown("BottomMenu"));
        Assert.True(Hub.HideMapCharacters);
        Game.Tap("DesignMenu/done");
        Assert.True(Game.IsShown("BottomMenu") && !Game.IsShown("DesignMenu/content") && !Hub.HideMapCharacters);
    }

    [Fact]
    public void Characters_open_on_the_tab_that_was_open_last_and_lead_back_to_crafting_when_a_recipe_sent_the_player()
    {
        Game.Tap("BottomMenu/characters");
        Assert.False(Game.IsShown("TopMenu"));
        Game.Tap("Characters/workersTab");
        Game.Press(Key.Escape);
        Assert.True(Game.IsShown("TopMenu"));
        Game.Tap("BottomMenu/characters");
        Assert.True(Game.IsShown("Characters/workersPanel") && !Game.IsShown("Characters/heroesPanel"));
        Game.Press(Key.Escape);

        var opened = new Listener();
        NSCraft.CraftController.Instance.Attach(opened);
        NSWorker.WorkerController.Instance.ShowRequiredWorkerPanel();
        Game.Press(Key.Escape);
        Assert.Equal(1, opened.Opened);
        Game.Press(Key.Escape);
        Game.Tap("BottomMenu/characters");
        Game.Press(Key.Escape);
        Assert.Equal(1, opened.Opened);

        // She went on to the town instead.
        NSWorker.WorkerController.Instance.ShowRequiredWorkerPanel();
        UIController.Instance.ShowMainScreen();
        Game.Tap("BottomMenu/characters");
        Game.Press(Key.Escape);
        Assert.Equal(1, opened.Opened);
    }

    sealed class Listener : NSCopperKettle.Base.IObserver
    {
        public int Opened;
        [NSCopperKettle.Base.ObserverMethod] void OnOpenCraftPanel() => Opened++;
    }
}
