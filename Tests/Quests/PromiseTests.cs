namespace CopperKettle.Tests;

using NSBuilding;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCustomer;
using NSDiary;
using NSInventory;
using NSQuest;
using NSQuest.Model;
using NSQuest.View;

/// <summary>What screens say before a quest, after it, and about whoever could go.</summary>
public sealed class PromiseTests : QuestGame
{
    /// <summary>Trunks that hold all but so many finds.</summary>
    static void LeaveRoomFor(int finds)
    {
        var store = InventoryController.Instance;
        store.PutComponents("Oak Bark", store.Components.Capacity - store.Components.Count("Oak Bark") - finds);
    }

    void OpenParty()
    {
        Game.CloseWindows();
        Game.Tap("BottomMenu/quests");
        Game.Run(0.5);
        Game.Tap("QuestPanel/place1/ready");
        Game.Run(0.5);
    }

    void Choose(string id) => Game.Tap(Scenes.All<HeroWindow>().First(card => card.Object.Active && card.Customer.GetID() == id).Object);

    [Fact]
    public void Finds_without_room_are_told_before_and_after()
    {
        Oak.QuestLevel.componentReward = new IntRange(6, 6);
        Hire("Blair", 5000L);
        Color Store() => Game.Object("PartySelection/storageCountText").Require<Label>().Color;
        OpenParty();
        Choose("Blair");
        Assert.NotEqual(ColorRepository.Of("MissingCurrency"), Store());
        Game.Press(Key.Escape);
        Game.Press(Key.Escape);

        LeaveRoomFor(2);
        OpenParty();
        Choose("Blair");
        Assert.Equal(ColorRepository.Of("MissingCurrency"), Store());
        Game.Tap("PartySelection/startQuestButton");
        Game.Skip(TimeSpan.FromMinutes(6));
        Quests.ClaimQuestRun(Quests.Quests.QuestRuns[0]);
        Game.Run(2);
        Assert.Contains("2 Oak Bark", Game.Text("QuestResult"));
        Assert.Contains("4 more didn't fit", Game.Text("QuestResult"));
    }

    [Theory]
    [InlineData(1, "The boss is beaten! There is more to find here from now on.", "1 2")]
    [InlineData(5, "The boss is beaten! The boss will be back.", "5")]
    public void A_beaten_boss_is_told_with_what_it_opens(int level, string told, string levels)
    {
        Hire("Blair", 5000L);
        while (Oak.Level < level) Oak.AddLevel();
        while (!Oak.IsBossFightReady) Oak.AddRun();
        Quests.StartQuest(Oak, [Heroes.GetQuestHero("Blair")!], null);
        Quests.ClaimQuestRun(Quests.Quests.QuestRuns[0]);
        Game.Run(2.5);
        Assert.Contains(told, Game.Text("QuestResult"));
        Assert.Equal($"Oak of Ages {levels}", Game.Text("QuestResult/bossTrophy"));
    }

    [Fact]
    public void Whoever_leaves_a_boss_standing_sees_no_light_of_its_fall()
    {
        Hire("Blair", 5000L);
        while (!Oak.IsBossFightReady) Oak.AddRun();
        Quests.StartQuest(Oak, [Heroes.GetQuestHero("Blair")!], null);
        Quests.ClaimQuestRun(Quests.Quests.QuestRuns[0]);
        Game.Run(0.5);
        Game.Tap("QuestResult/continue");
        Game.Run(1.3);
        Assert.DoesNotContain(Scenes.All<CelebrationLight>(), light => light.Object.Active);
    }

    [Fact]
    public void What_she_is_taught_meanwhile_counts_for_her_party()
    {
        var hero = Hire("Blair", 100L);
        for (var i = 0; i < 2; i++) hero.UnlockSkill(SkillRepository.Instance.GetByID(hero.Customer.Skills[i])!);
        Give(Gold.ValueOf(60_000));
        OpenParty();
        Choose("Blair");
        Game.Tap("hero/equip");
        Game.Tap("EquipHero/skillsButton");
        Game.Tap(Scenes.All<SkillCard>(includeInactive: false).Last().Object.Find("unlockPrice")!);
        Game.Press(Key.Escape);
        Assert.Equal("115", Game.Text("PartySelection/partyPower"));
    }

    /// <summary>Her guild teaches up to a certain level; a quest is worth 14.</summary>
    [Theory]
    [InlineData(100, "+14 XP")]
    [InlineData(5, "+5 XP")]
    [InlineData(0, "max")]
    public void Nobody_is_promised_lessons_that_her_guild_can_not_give(int left, string promised)
    {
        for (var i = 0; i < 3; i++) BuildingController.Instance.Buildings.GetBuilding("Barracks")!.LevelUp();
        var hero = Hire("Blair", 5000L);
        Oak.QuestLevel.experience = 14;
        hero.AddExperince((int)hero.MaxExperience - left);
        OpenParty();
        Choose("Blair");
        Assert.Contains(promised, Game.Text("PartySelection"));
        Game.Tap("PartySelection/startQuestButton");
        Quests.ClaimQuestRun(Quests.Quests.QuestRuns[0]);
        Game.Run(1);
        Assert.Contains(promised, Game.Text("QuestResult"));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(10, false)]
    public void A_larger_guild_is_only_asked_for_while_it_could_teach_more(int level, bool isAskedFor)
    {
        var guild = BuildingController.Instance.Buildings.GetBuilding("Barracks")!;
        while (guild.Level < level) guild.LevelUp();
        var hero = Hire("Blair", 20_000);
        Game.CloseWindows();
        Quests.OpenEquipHero(hero, [hero]);
        Game.Run(0.5);
        Assert.Equal(isAskedFor, Game.Text("EquipHero").Contains("Needs Barracks"));
        Quests.StartQuest(Oak, [hero], null);
        Quests.ClaimQuestRun(Quests.Quests.QuestRuns[0]);
        Game.Run(1);
        Assert.Equal(isAskedFor, Game.Text("QuestResult").Contains("Needs Barracks"));
    }

    [Fact]
    public void A_heroine_calls_when_she_can_be_hired_also_after_a_look_at_her_card()
    {
        var needed = QuestSystemRepository.Instance.QuestSystem.GetShardsToUnlockHero("Maren");
        Quests.ClaimHeroShardReward("Maren", "Maren", needed - 1, false);
        var maren = Heroes.GetQuestHero("Maren")!;
        Assert.False(Heroes.IsUnseenReadyToBuy(maren));
        Look();
        Quests.ClaimHeroShardReward("Maren", "Maren", 1, false);
        Assert.True(Heroes.IsUnseenReadyToBuy(maren));
        Look();
        Assert.False(Heroes.IsUnseenReadyToBuy(maren));

        void Look()
        {
            Game.CloseWindows();
            Game.Tap("BottomMenu/characters");
            Choose("Maren");
            Game.Run(0.5);
        }
    }

    /// <summary>A book is worth 100; her first guild teaches her less than that.</summary>
    [Fact]
    public void A_rest_that_ends_disturbs_nobody_and_nothing_is_no_lesson()
    {
        var hero = Hire("Blair");
        InventoryController.Instance.PutConsumable("Experience Tome", 2);
        InventoryController.Instance.PutConsumable("Power Elixir", 2);
        hero.StartRestTime(60);
        Game.CloseWindows();
        Quests.OpenEquipHero(hero, [hero]);
        Quests.OpenHeroAddExperience(StringStack.NewInstance("Experience Tome", 2));
        Game.Run(0.5);
        Assert.False(Game.Object("increaseExperienceWindow/use").Require<Button>().Interactable);
        Assert.Equal("Use 0", Game.Text("increaseExperienceWindow/use"));
        Game.Press(Key.Escape);
        Quests.OpenHeroAddPower(StringStack.NewInstance("Power Elixir", 2));
        Game.Run(0.5);
        Game.Tap("increasePowerWindow/plus");
        Game.Skip(TimeSpan.FromMinutes(2));
        Assert.False(hero.Resting);
        Assert.Equal("Use 2", Game.Text("increasePowerWindow/use"));
        Assert.False(Game.IsShown("EquipHero/foot"));
    }

    /// <summary>Nothing is drawn smaller there than elsewhere, and a window that is changed while it is open is arranged anew.</summary>
    [Fact]
    public void Parties_and_heroines_use_the_height_of_half_a_screen()
    {
        var hero = Hire("Blair");
        OpenParty();
        Look("PartySelection/startQuestButton");
        Game.CloseWindows();
        Quests.OpenEquipHero(hero, [hero]);
        Game.Run(0.5);
        Look("EquipHero/herroAddExperienceButton");
        Game.Tap(Scenes.All<GearCard>(includeInactive: false).First().Object);
        Game.Run(0.5);
        Look("changeEquipment/items");

        void Look(string part)
        {
            foreach (var (width, height) in ((int, int)[])[(1280, 720), (960, 1040), (1280, 720)])
            {
                Screen.Resize(width, height);
                Game.Run(0.5);
                Assert.Empty(Misfit.On(Game));
                var rect = Game.Object(part).Rect;
                var drawn = (rect.ToScreen(rect.Max).X - rect.ToScreen(rect.Min).X) / rect.Size.X;
                Assert.InRange(drawn, 0.64f, 0.7f);
            }
        }
    }

    [Fact]
    public void Who_has_left_the_tables_is_in_nobodys_way()
    {
        Hire("Blair");
        Hire("Tamsin");
        var run = new NSQuest.Save.QuestRun(Oak, [Heroes.GetQuestHero("Tamsin")!], null);
        Game.CloseWindows();
        CustomersRepository.Instance.Remove(CustomersRepository.Instance.GetByID("Tamsin")!);
        Assert.Empty(run.Heroes);
        OpenParty();
        Choose("Blair");
        Game.Tap("PartySelection/startQuestButton");
        Assert.Single(Quests.Quests.QuestRuns);
    }

    /// <summary>Her first story is told to whoever has hired her.</summary>
    [Fact]
    public void What_hires_a_heroine_opens_her_first_story()
    {
        Give(Gold.ValueOf(1_000_000));
        foreach (var girl in GirlRepository.Instance.GetAll(row => row.Type != "Worker"))
        {
            var id = girl.GetID();
            if (Heroes.GetQuestHero(id) == null) Quests.ClaimHeroShardReward(id, id, QuestSystemRepository.Instance.QuestSystem.GetShardsToUnlockHero(id), false);
            Quests.BuyHero(CustomersRepository.Instance.GetByID(id)!);
            Assert.Contains(girl.Stories[0].GetID(), DiaryController.Instance.Girls.UnreadStories);
        }
    }

    [Fact]
    public void A_skill_of_an_unknown_kind_counts_for_nothing()
    {
        var hero = Hire("Blair");
        var power = hero.Power;
        hero.UnlockSkill(new SkillModel { id = "Juggling", skill = new KeyStringPair("Juggling", "Juggling|3") });
        Assert.Equal((power, 1, 0), (hero.Power, hero.SkillsCount, hero.Skills.Count));
        Assert.Contains("Juggling", Assert.Single(Game.Complaints));
        Game.Complaints.Clear();
    }
}
