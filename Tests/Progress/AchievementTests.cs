namespace CopperKettle.Tests.Progress;

using NSAchievement;
using NSAchievement.Model;
using NSCopperKettle.Model;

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
        CurrenciesController.Instance.Put(Gold.ValueOf(70));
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
            game.Tap($"AchievementsPanel/{chain.Id}/claimButton");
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
}
