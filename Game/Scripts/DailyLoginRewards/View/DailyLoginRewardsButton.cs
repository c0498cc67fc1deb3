namespace NSDailyLogin.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;

/// <summary>The way to the gift calendar, as long as one runs.</summary>
public sealed class DailyLoginRewardsButton : TimedButton
{
    Timer? timer;

    static DailyLoginRewardsController Calendars => DailyLoginRewardsController.Instance;

    protected override Timer? Ends => timer;
    protected override Sign? Mark() => Sign.Red(DailyLoginRewardsRepository.Instance.GetActiveDailyRewards() is { } calendar && IsWaiting(calendar));

    /// <summary>After the last day the golden gifts that are left come by themselves at the end.</summary>
    static bool IsWaiting(DailyLoginRewardModel calendar)
    {
        var holder = Calendars.DailyLoginRewardsHolder;
        return !holder.IsCompleted(calendar) && (holder.CanClaimFree(calendar) || holder.CanClaimPremium(calendar));
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Calendars.Attach(this);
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
