namespace CopperKettle.Tests;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Save;
using NSInventory;
using NSQuest;
using NSQuest.Model;
using NSQuest.Save;

public sealed class RunTests : QuestGame
{
    static QuestSystem Rules => QuestSystemRepository.Instance.QuestSystem;

    /// <summary>Events in their order, as "name" or "name heroine".</summary>
    sealed class Ear : IObserver
    {
        public readonly List<string> Heard = [];
        [ObserverMethod] void OnQuestRunSuccesfull(QuestRun run) => Heard.Add("won");
        [ObserverMethod] void OnQuestRunFail(QuestRun run) => Heard.Add("lost");
        [ObserverMethod] void OnQuestHeroAddExperince(QuestHero hero) => Heard.Add($"learned {hero.GetID()}");
        [ObserverMethod] void OnClaimQuestRun(QuestRun run) => Heard.Add("claimed");
        [ObserverMethod] void OnQuestsRunFinished(QuestRun run) => Heard.Add("back");
        [ObserverMethod] void OnHeroRestFinished(QuestHero hero) => Heard.Add($"rested {hero.GetID()}");
        [ObserverMethod] void OnUnlockHero(QuestHero hero) => Heard.Add($"met {hero.GetID()}");
        [ObserverMethod] void OnQuestHeroAddShards(QuestHero hero) => Heard.Add($"shards {hero.GetID()}");
        [ObserverMethod] void OnShardDustEarned(int dust) => Heard.Add($"dust {dust}");
    }

    static Ear Listen()
    {
        var ear = new Ear();
        Quests.Attach(ear);
        return ear;
    }

    [Fact]
    public void A_party_is_stronger_than_its_members()
    {
        Rules.partyBonusMultiplier = 1.1f;
        var party = new List<QuestHero> { Hire("Virid", 104L), Hire("Blair", 57L), Hire("Emma", 42L) };
        Assert.Equal(104, Rules.GetPartyPower(party[..1], null));
        Assert.Equal((long)(1.2f * 203), Rules.GetPartyPower(party, null));

        Teach(party[0], "SquadPower", "0.1|Ranger,Artificer");
        Teach(party[1], "SquadPower", "0.05|Fighter");
        Assert.Equal((long)(1.2f * 203 + 14.6f), Rules.GetPartyPower(party, null));
        Assert.Equal((long)((1.2f * 203 + 14.6f) * 1.2f), Rules.GetPartyPower(party, new NSConsumables.Model.QuestPowerBoost("1.2")));
    }

    [Fact]
    public void The_best_blessing_counts_the_gear_of_the_whole_party()
    {
        var party = new List<QuestHero> { Hire("Virid", 100L), Hire("Blair", 50L) };
        Wear(party[0], "Outfit", "Armor_1_1");
        Wear(party[1], "Weapon", "Sword_1_1");
        var (gear, without) = (party.Sum(hero => hero.GearPower), Rules.GetPartyPower(party, null));
        Assert.All(party, hero => Assert.True(hero.GearPower > 0));
        Teach(party[0], "SquadGearPower", "1");
        Teach(party[1], "SquadGearPower", "2");
        Assert.Equal(without + 2 * gear, Rules.GetPartyPower(party, null));
    }

    [Fact]
    public void What_four_bring_home_takes_eight_draws()
    {
        var (level, party) = (Oak.QuestLevel, new List<QuestHero> { Hire("Virid", 100L), Hire("Blair", 50L), Hire("Emma", 50L), Hire("Colette", 30L) });
        (level.componentReward, level.goldReward, level.powerSuccess) = (new IntRange(3, 6), new IntRange(10, 20), [100, 200, 300]);
        Rules.successPercentages = [0.2f, 0.5f, 0.8f, 1];
        Teach(party[1], "QuestComponent", "2.5");
        Teach(party[2], "QuestGold", "1.25");
        var draws = new Draws(0.8f, 4, 13, 0.5f, 0, 1, 1, 0);
        Chance.Use(draws);
        Quests.StartQuest(Oak, party, null);
        var run = Assert.Single(Quests.Quests.QuestRuns);
        Assert.Equal((0, 10, 32L), (draws.Left, run.ComponentReward, run.GoldReward.Value));
        Assert.Equal(["Virid", "Colette"], run.InjuredHeroes.Select(hero => hero.GetID()));
        Assert.Equal(party, Heroes.OutOfShop);
    }

    [Fact]
    public void The_same_seed_gives_the_same_run()
    {
        var party = new List<QuestHero> { Hire("Virid", 45L), Hire("Blair", 20L) };
        string Once()
        {
            Wear(party[0], "Outfit", "Armor_1_1");
            Wear(party[1], "Weapon", "Sword_1_1");
            Chance.Seed(7);
            var run = new QuestRun(Oak, party, null);
            return $"{run.ComponentReward} {run.GoldReward.Value} {run.BrokenItems.Count} {string.Join(',', run.InjuredHeroes)}";
        }
        Assert.Equal(Once(), Once());
    }

    [Fact]
    public void One_piece_each_and_two_at_most_break_the_strongest_first()
    {
        var party = new List<QuestHero> { Hire("Emma", 5L), Hire("Blair", 90L), Hire("Virid", 60L) };
        foreach (var hero in party)
        {
            Wear(hero, "Weapon", "Sword_1_1");
            Wear(hero, "Outfit", "Armor_1_1");
        }
        // Won: success, finds, gold, an item. Blair's first piece breaks, Virid's second; Emma isn't even looked at.
        Chance.Use(new Draws(0, 6, 40, 1, 0, 1, 0, 1, 1, 1));
        Quests.StartQuest(Oak, party, null);
        var run = Quests.Quests.QuestRuns[0];
        Assert.Equal(["Blair Weapon", "Virid Outfit"], run.BrokenItems.Select(broken => $"{broken.Key} {broken.Value.GetID()}"));
        Assert.Equal([2, 1, 1], party.Select(hero => hero.Slots.Count));

        var held = InventoryController.Instance.CraftedItems.Count();
        foreach (var (hero, broken) in run.BrokenItems) Quests.RepairHerosItem(hero, broken);
        Assert.All(party, hero => Assert.Equal(2, hero.Slots.Count));
        Assert.Equal(held, InventoryController.Instance.CraftedItems.Count());
    }

    [Fact]
    public void Who_was_hurt_rests_twice_as_long_and_learns_half()
    {
        var (level, party, ear) = (Oak.QuestLevel, new List<QuestHero> { Hire("Virid", 100L), Hire("Blair", 100L) }, Listen());
        (level.experience, Oak.Quest.completionTime) = (91, 1000);
        Chance.Use(new Draws(0, 6, 40, 1, 0, 1, 1, 1, 1));
        Quests.StartQuest(Oak, party, null);
        var run = Quests.Quests.QuestRuns[0];
        run.Timer!.Complete();
        Game.Run(0.1);
        Assert.Equal(["back"], ear.Heard);
        var gold = Wallet.GetValue(Gold.Id);

        Quests.ClaimQuestRun(run);
        Quests.ClaimQuestRun(run);
        Assert.Equal(["back", "won", "learned Virid", "learned Blair", "claimed"], ear.Heard);
        Assert.Equal([(46, 0L), (91, 0L)], run.Lessons.Select(lesson => (lesson.Gain, lesson.ExperienceBefore)));
        Assert.All(run.Lessons, lesson => Assert.Equal(lesson.ExperienceAfter, lesson.Hero.Experience));
        Assert.Equal([2000, 1000], party.Select(hero => hero.RestTime));
        Assert.Equal((gold + 40, 6, 1), (Wallet.GetValue(Gold.Id), InventoryController.Instance.Components.Count("Oak Bark"), Oak.Runs));
        Chance.Seed(1);
    }

    [Fact]
    public void The_boss_comes_after_enough_wins_and_makes_the_quest_harder()
    {
        var hero = Hire("Blair", 5000L);
        var normal = Oak.GoldReward;
        for (var i = 0; i < Oak.QuestLevel.FightsToBoss; i++) Win();
        Assert.True(Oak.IsBossFightReady);
        Assert.Equal((normal.Min * 2, normal.Max * 2), (Oak.GoldReward.Min, Oak.GoldReward.Max));
        Quests.StartQuest(Oak, [hero], null);
        Quests.Quests.AddQuestSlot();
        Quests.OpenPartySelectionWindow(Oak);
        Assert.Contains("boss", Game.Text("InfoText"));
        Quests.ClaimQuestRun(Quests.Quests.QuestRuns[0]);
        Assert.Equal((2, 0), (Oak.Level, Oak.Runs));

        void Win()
        {
            Quests.StartQuest(Oak, [hero], null);
            Quests.ClaimQuestRun(Quests.Quests.QuestRuns[0]);
        }
    }

    [Fact]
    public void A_closed_game_misses_nothing()
    {
        Quests.Quests.AddQuestSlot();
        var (away, tired) = (Hire("Virid", 100L), Hire("Blair", 10L));
        Quests.StartQuest(Oak, [away], null);
        var ends = Quests.Quests.QuestRuns[0].Timer!.ScheduledAt;
        tired.StartRestTime(30);
        Game.CloseAndPlayOn(later: TimeSpan.FromSeconds(100));
        Game.OpenShop();
        Assert.False(Heroes.GetQuestHero("Blair")!.Resting);
        var run = Assert.Single(Quests.Quests.QuestRuns);
        Assert.Equal((true, ends), (run.Running, run.Timer!.ScheduledAt));
        Assert.Equal("Virid", Assert.Single(Heroes.OutOfShop).GetID());

        Game.CloseAndPlayOn(later: TimeSpan.FromHours(8));
        Game.OpenShop();
        Assert.Contains("1", Game.Text("BottomMenu/quests"));
        Assert.True(Assert.Single(Quests.Quests.QuestRuns).Completed);
        Assert.Equal("Virid", Assert.Single(Heroes.OutOfShop).GetID());

        // What became of it is shown until it was seen.
        Quests.ClaimQuestRun(Quests.Quests.QuestRuns[0]);
        foreach (var isSeen in (bool[])[false, true])
        {
            Game.CloseAndPlayOn();
            Game.OpenShop();
            Assert.Equal(!isSeen, Game.IsShown("QuestResult/content"));
            if (!isSeen) Quests.CloseQuestResult();
        }
    }

    [Theory]
    [InlineData(70, 20, "shards Maren", 90)]
    [InlineData(80, 30, "shards Maren, dust 40", 90)]
    [InlineData(90, 30, "dust 60", 90)]
    public void Shards_too_many_become_dust(int held, int more, string heard, int afterwards)
    {
        Quests.ClaimHeroShardReward("Maren", "Maren", held, false);
        var ear = Listen();
        var shards = new NSReward.Model.ShardReward($"Maren|{more}");
        var told = shards.Given.GetSpriteId();
        shards.ClaimWithoutInfo();
        Assert.Equal((heard, afterwards), (string.Join(", ", ear.Heard), Heroes.GetQuestHero("Maren")!.Shards));
        var given = heard.StartsWith("dust") ? ShardDust.Id : "Maren";
        Assert.Equal((given, given), (told, shards.Given.GetSpriteId()));
    }

    /// <summary>What the weather says is what happens.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void Each_outlook_wins_as_often_as_its_table_says(int outlook)
    {
        var thresholds = Oak.PowerSuccess;
        var hero = Hire("Blair", outlook == 0 ? thresholds[0] - 1 : thresholds[outlook - 1]);
        Assert.Equal(outlook, Oak.Outlook(hero.Power));
        const int runs = 10_000;
        var won = Enumerable.Range(0, runs).Count(_ => new QuestOutcome(Oak, [hero]).IsWon(null));
        Assert.Equal(Rules.SuccessPercentages[Math.Min(outlook, thresholds.Count - 1)], (double)won / runs, 0.02);
    }

    [Fact]
    public void A_change_of_gear_loses_nothing()
    {
        var (hero, store) = (Hire("Blair"), InventoryController.Instance);
        var slot = hero.Customer.Slots[0];
        store.PutCraftedItems(new CraftedItem("Sword_1_1", CraftedItem.BasicQuality), 2);
        store.PutCraftedItems(new CraftedItem("Bow_1_1", CraftedItem.BasicQuality), 1);
        var held = store.CraftedItems.Count();
        Quests.HeroEquipCraftedItem(hero, new CraftedItem("Sword_1_1", CraftedItem.BasicQuality), slot);
        Quests.HeroEquipCraftedItem(hero, new CraftedItem("Bow_1_1", CraftedItem.BasicQuality), slot);
        Assert.Equal(("Bow_1_1", held - 1), (Assert.Single(hero.Slots).Value.Id, store.CraftedItems.Count()));
        Quests.HeroUnequpCraftedItem(hero, slot, hero.Slots[0].Value);
        Assert.Equal((0, held), (hero.Slots.Count, store.CraftedItems.Count()));
    }

    [Fact]
    public void Gold_mends_gear_only_for_patrons()
    {
        var (hero, broken) = (Hire("Blair"), new KeyCraftedItemPair("Weapon", new CraftedItem("Sword_1_1", CraftedItem.BasicQuality)));
        Give(Gold.ValueOf(1000));
        var gold = Wallet.GetValue(Gold.Id);
        Quests.RepairItem(hero, broken);
        Assert.Equal((gold, 0), (Wallet.GetValue(Gold.Id), hero.Slots.Count));
    }

    /// <summary>Whatever a quest or its boss brings, somebody at home is waiting for it.</summary>
    [Fact]
    public void All_finds_are_good_for_something()
    {
        var needed = BlueprintRepository.Instance.GetAll().SelectMany(blueprint => blueprint.componentCost.Select(cost => cost.GetID())).ToHashSet();
        Assert.All(QuestRepository.Instance.GetAll(), quest => Assert.Contains(quest.Component, needed));
    }
}
