namespace CopperKettle.Tests.Progress;

using System.Reflection;
using NSAchievement;
using NSAchievement.Model;
using NSAchievement.Save;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSQuillet;
using NSTutorial;

public class AchievementTests
{
    static AchievementController Achievements => AchievementController.Instance;

    [Theory]
    [InlineData(AchievementStat.GoldEarned)]
    [InlineData(AchievementStat.EnergySpent)]
    public void Gold_and_energy_count_whatever_they_are_for(AchievementStat stat)
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var before = Achievements.GetStat(stat);
        CurrenciesController.Instance.Put(Gold.ValueOf(40));
        new NSReward.Model.CurrencyReward("Gold|30").ClaimWithoutInfo();
        CurrenciesController.Instance.Put(Crystal.ValueOf(70));
        CurrenciesController.Instance.Take(Energy.ValueOf(7));
        Assert.Equal(stat == AchievementStat.GoldEarned ? 70 : 7, Achievements.GetStat(stat) - before);
    }

    [Fact]
    public void One_great_step_reaches_several_tiers_and_each_is_paid_by_its_own_tap()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var chain = Achievements.Chains.First(chain => chain.Stat == AchievementStat.ItemsSold);
        Achievements.AddToStat(chain.Stat, chain.Tiers[1].target);
        game.Run(1.5);
        Assert.Contains(NSCopperKettle.Repository.LocalizationRepository.GetText(chain.Tiers[0].NameKey), game.Text("AchievementToast"));
        game.Run(4);
        game.Tap("TopMenu/menu");
        game.Tap("MainMenu/achievements");
        game.Run(0.5);
        for (var paid = 1; paid <= 2; paid++)
        {
            game.DoubleTap($"AchievementsPanel/{chain.Id}/claimButton");
            Assert.Equal(chain.Tiers[paid].id, Achievements.GetCurrentTier(chain)!.id);
            game.Run(1);
            if (game.IsShown("ItemsReceived/continue")) game.Tap("ItemsReceived/continue");
            game.Run(1);
        }
        Assert.False(Achievements.Claim(chain));
        game.CloseAndPlayOn();
        game.OpenShop();
        Assert.Equal(chain.Tiers[2].id, Achievements.GetCurrentTier(chain)!.id);
    }

    sealed class Ear : NSCopperKettle.Base.IObserver
    {
        public int Tiers, Changes;
        [NSCopperKettle.Base.ObserverMethod] void OnAchievementTierCompleted(Achievement tier) => Tiers++;
        [NSCopperKettle.Base.ObserverMethod] void OnAchievementsChanged() => Changes++;
    }

    [Fact]
    public void Two_tiers_at_once_are_told_one_after_the_other_when_the_last_window_has_closed()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        game.Tap("BottomMenu/tasks");
        game.Run(1);
        var ear = new Ear();
        Achievements.Attach(ear);
        Achievements.AddToStat(AchievementStat.ItemsSold, Achievements.Chains.First(chain => chain.Stat == AchievementStat.ItemsSold).Tiers[1].target);
        Assert.Equal((2, 1), (ear.Tiers, ear.Changes));
        game.Press(Key.Escape);
        foreach (var (isShown, seconds) in new[] { (false, 0.3), (true, 3.15), (false, 0.3), (true, 3.15) })
        {
            var taken = 0.0;
            for (; game.IsShown("AchievementToast/content") == isShown && taken < 5; taken += 0.05) game.Run(0.05);
            Assert.InRange(taken, seconds - 0.1, seconds + 0.25);
        }
    }

    /// <summary>What keeps the player busy, and what ends it.</summary>
    public static readonly TheoryData<Action<HeadlessGame>, Action<HeadlessGame>> Busy = new()
    {
        { game => game.Tap("BottomMenu/tasks"), game => game.Press(Key.Escape) },
        { _ => QuilletController.Instance.StartStory("Maren_1", isCancelable: true), game => game.SkipStory() },
        { _ => TutorialController.Instance.DisableInput(), _ => TutorialController.Instance.EnableInput() },
    };

    [Theory]
    [MemberData(nameof(Busy))]
    public void The_line_of_an_achievement_waits_for_a_calm_moment_and_comes_again_when_it_was_covered_at_once(Action<HeadlessGame> begin, Action<HeadlessGame> end)
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        bool IsTold() => game.IsShown("AchievementToast/content");
        begin(game);
        game.Run(1);
        Achievements.AddToStat(AchievementStat.ItemsSold, 50);
        game.Run(3);
        Assert.False(IsTold());
        end(game);
        game.Until(IsTold, "the line");
        begin(game);
        game.Run(2);
        Assert.False(IsTold());
        end(game);
        game.Until(IsTold, "the line once more");
        game.Run(5);
        Assert.False(IsTold());
    }

    [Fact]
    public void What_was_collected_before_its_line_was_read_is_not_told_again()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        Achievements.AddToStat(AchievementStat.ItemsSold, 50);
        game.Until(() => game.IsShown("AchievementToast/content"), "the line");
        game.Tap("TopMenu/menu");
        Assert.True(Achievements.Claim(Achievements.Chains.First(chain => chain.Stat == AchievementStat.ItemsSold)));
        game.Run(1);
        game.CloseWindows();
        game.Run(1.5);
        Assert.False(game.IsShown("AchievementToast/content"));
    }

    [Fact]
    public void Developers_can_set_what_is_counted_read_it_and_begin_anew()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var sold = Achievements.Chains.First(chain => chain.Stat == AchievementStat.ItemsSold);
        string Line() => Achievements.DebugDescribeState().Split('\n').Single(line => line.StartsWith(sold.Id + ":"));
        var ear = new Ear();
        Achievements.Attach(ear);
        Achievements.DebugSetStat(sold.Stat, sold.Tiers[0].target);
        Assert.Equal((1, 1), (ear.Tiers, ear.Changes));
        Assert.Equal($"{sold.Id}: ItemsSold = {sold.Tiers[0].target}, tier 1/{sold.Tiers.Count} target {sold.Tiers[0].target} CLAIMABLE", Line());
        Achievements.DebugSetStat(sold.Stat, sold.LastTier.target);
        while (Achievements.Claim(sold)) { }
        Assert.EndsWith(", complete", Line());

        var level = Achievements.GetStat(AchievementStat.MerchantLevel);
        Achievements.DebugResetAll();
        Assert.Equal($"{sold.Id}: ItemsSold = 0, tier 1/{sold.Tiers.Count} target {sold.Tiers[0].target}", Line());
        Assert.Equal(level, Achievements.GetStat(AchievementStat.MerchantLevel));
    }

    [Fact]
    public void A_shop_from_before_there_were_achievements_finds_what_it_has_reached()
    {
        using var game = HeadlessGame.Start("late").OpenShop();
        for (var i = 0; i < 12; i++)
        {
            CurrenciesController.Instance.Put(Energy.ValueOf(50));
            CurrenciesController.Instance.Take(Energy.ValueOf(50));
        }
        var saved = Profile.Instance.ProfileData!;
        saved.GetType().GetField("achievementHolder", BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(saved, new AchievementHolder());
        for (var start = 0; start < 2; start++)
        {
            game.CloseAndPlayOn();
            game.OpenShop();
            Assert.Equal((600, 30), (Achievements.GetStat(AchievementStat.EnergySpent), Achievements.GetStat(AchievementStat.MerchantLevel)));
            game.Run(2);
            Assert.False(game.IsShown("AchievementToast/content"));
        }
        Assert.True(Achievements.Claim(Achievements.Chains.First(chain => chain.Stat == AchievementStat.EnergySpent)));
    }
}
