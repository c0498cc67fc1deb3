namespace CopperKettle.Tests.Events;

using NSCopperKettle.Model;
using NSDailyLogin;
using NSDateEvent;
using NSGameEvent;
using NSTappingEvent;

/// <summary>Somebody earned something everywhere, closed the game, and comes back much later.</summary>
public sealed class AbsenceTests() : FairGame(new DateTime(2035, 6, 15, 12, 0, 0, DateTimeKind.Utc))
{
    [Theory]
    [InlineData(40)]
    [InlineData(430)]
    public void Whatever_was_earned_is_paid_once(int days)
    {
        GameEventController.Instance.AddEventPoints(300);
        var show = TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent!;
        while (show.PleasureLevel < 2)
        {
            show.RefillStamina();
            show.SpendAllStamina();
        }
        DateEventController.Instance.DateEventHolder.ActiveDateEvent!.AddLevelPoints(250);
        var gifts = DailyLoginRewardsController.Instance;
        var calendar = DailyLoginRewardsRepository.Instance.GetActiveDailyRewards()!;
        gifts.ClaimDailyLoginReward(calendar, calendar.Rewards[0]);
        gifts.BuyPremiumDailyLogin(calendar);
        Wheel!.ClaimRewards(Wheel.Roll(400));
        Game.Run(1);

        var crystals = Held(Crystal.Id);
        for (var start = 0; start < 2; start++)
        {
            Game.CloseAndPlayOn(TimeSpan.FromDays(start == 0 ? days : 1));
            Game.OpenShop();
            Game.Run(5);
            // The road, the show, the picnic, a golden gift, and the first place at the wheel.
            Assert.Equal(8 + 10 + 10 + 40 + 12, Held(Crystal.Id) - crystals);
        }
    }

    /// <summary>Each day has its fair, and she is the only way to it.</summary>
    [Fact]
    public void The_goose_is_there_whenever_one_comes_back()
    {
        for (var days = 1; days < 8; days++)
        {
            Game.CloseAndPlayOn(TimeSpan.FromDays(days));
            Game.OpenShop();
            Game.Run(3);
            Assert.True(Game.IsShown("Goose/buyButton"), $"{TimerController.Instance.DateTimeNow:dddd}, {days} days later");
        }
    }

    [Fact]
    public void A_game_left_open_for_most_of_a_year_still_has_its_road_its_season_and_its_wishes()
    {
        Game.Skip(TimeSpan.FromDays(300));
        Game.Run(3);
        Assert.NotNull(GameEventController.Instance.GameEventHolder.GameEventInstance);
        Assert.NotNull(NSSeasonPass.SeasonPassController.Instance.SeasonPassHolder.SeasonPassInstance);
        Assert.Contains(NSGacha.BannerRepository.Instance.GetAll(), banner => banner.FeaturedCustomerId?.Length > 0);
    }
}
