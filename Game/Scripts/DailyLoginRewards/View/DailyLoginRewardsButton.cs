namespace NSDailyLogin.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;

/// <summary>The way to the gift calendar, as long as one runs.</summary>
public sealed class DailyLoginRewardsButton : UIView
{
    [Authored] Label caption;
    [Authored] Dot dot;
    Timer? timer;

    static DailyLoginRewardsController Calendars => DailyLoginRewardsController.Instance;

    protected override void WhenCreated()
    {
        Calendars.Attach(this);
        dot.Ask(() => Sign.Red(DailyLoginRewardsRepository.Instance.GetActiveDailyRewards() is { } calendar
            && (Calendars.DailyLoginRewardsHolder.CanClaimFree(calendar) || Calendars.DailyLoginRewardsHolder.CanClaimPremium(calendar))));
        Hide();
    }

    protected override void EachFrame()
    {
        if (timer is { Completed: false }) caption.SetLocalize(timer.Remaining);
    }

    [ObserverMethod]
    void OnDailyLoginRewardsActivated(DailyLoginRewardModel calendar)
    {
        timer = Timer.At(calendar.EndDate);
        Show();
    }

    [ObserverMethod] void OnDailyLoginRewardsDeactivated() => Hide();

    void OnTap() => Calendars.OpenDailyLoginRewardsPanel();
}
