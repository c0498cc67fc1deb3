namespace NSDailyLogin;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSDaily;
using NSDailyLogin.Save;
using NSNews;
using NSReward.Model;
using NSTutorial;

/// <summary>A gift for every day. After the news of a start it opens by itself, and the store's word comes after it.</summary>
public sealed class DailyLoginRewardsController : MonoController<DailyLoginRewardsController>
{
    [Authored] float popupDelaySeconds = 0.5f;
    bool awaitingStartupSequenceNotify, startupPopupStepReached;

    public DailyLoginRewardsHolder DailyLoginRewardsHolder => Profile.Instance.ProfileData!.DailyLoginRewardsHolder;

    protected override void WhenCreated()
    {
        DailyController.Instance.Attach(this);
        NewsController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnNewDayStarted()
    {
        DailyLoginRewardsHolder.NewDayStarted();
        OnSameDayStarted();
    }

    [ObserverMethod]
    void OnSameDayStarted()
    {
        if (TutorialController.Instance.TutorialHolder.IsFinished) DailyLoginRewardsHolder.Reinstance(startupPopupStepReached);
        else TutorialController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnFinishTutorial()
    {
        TutorialController.Instance.Detach(this);
        DailyLoginRewardsHolder.Reinstance(false);
    }

    [ObserverMethod]
    void OnNewsPopupClosed()
    {
        NewsController.Instance.Detach(this);
        startupPopupStepReached = awaitingStartupSequenceNotify = true;
        if (DailyLoginRewardsRepository.Instance.GetActiveDailyRewards() is { } calendar && DailyLoginRewardsHolder.CanClaimFree(calendar)) DailyLoginRewardReady(calendar);
        else DailyLoginPopupClosed();
    }

    public void DailyLoginPopupClosed()
    {
        if (!awaitingStartupSequenceNotify) return;
        awaitingStartupSequenceNotify = false;
        NotifyAll("OnStartupDailyLoginFinished");
    }

    public void OpenDailyLoginRewardsPanel()
    {
        if (DailyLoginRewardsRepository.Instance.GetActiveDailyRewards() is { } calendar) NotifyAll("OnOpenDailyLoginRewardsPanel", calendar);
    }

    /// <summary>The calendar shows what it gives: no window has to say it again.</summary>
    public void ClaimDailyLoginReward(DailyLoginRewardModel calendar, Reward reward)
    {
        if (!DailyLoginRewardsHolder.CanClaimFree(calendar)) return;
        DailyLoginRewardsHolder.ClaimDailyLoginReward(calendar, reward);
        reward.ClaimWithoutInfo();
        Reward.TellLost(reward.Lost);
        NotifyAll("OnDailyLoginRewardClaimed", calendar);
    }

    public void ClaimPremiumDailyLoginReward(DailyLoginRewardModel calendar, Reward reward)
    {
        if (!DailyLoginRewardsHolder.CanClaimPremium(calendar)) return;
        DailyLoginRewardsHolder.AdvancePremiumIndex(calendar);
        reward.ClaimWithoutInfo();
        Reward.TellLost(reward.Lost);
        NotifyAll("OnDailyLoginRewardClaimed", calendar);
    }

    public void BuyPremiumDailyLogin(DailyLoginRewardModel calendar)
    {
        var rewards = DailyLoginRewardsHolder.BuyPremium(calendar);
        NotifyAll("OnBuyPremiumDailyLogin", calendar);
        Grant(rewards);
    }

    public void FinalizeEvent(DailyLoginRewardModel calendar) => Grant(DailyLoginRewardsHolder.FinalizeEvent(calendar));

    static void Grant(List<Reward> rewards)
    {
        if (rewards.Count == 0) return;
        Reward.ClaimAllWithoutInfo(rewards);
        UIController.Instance.GiveFor(LocalizationRepository.GetText("FromGiftCalendar"), () => UIController.Instance.RewardsReceived(rewards));
    }

    /// <summary>Whose golden gifts may still be bought; of several the last that ended.</summary>
    public DailyLoginRewardModel? FindPremiumEligibleModel() => DailyLoginRewardsRepository.Instance
        .GetAll(row => row.HasPremiumTrack && !DailyLoginRewardsHolder.IsPremiumPurchased(row) && DailyLoginRewardsHolder.GetCurrentIndex(row) > 0).MaxBy(row => row.EndDate);

    public void DailyLoginRewardsActivated(DailyLoginRewardModel calendar) => NotifyAll("OnDailyLoginRewardsActivated", calendar);
    public void DailyLoginRewardsDeactivated() => NotifyAll("OnDailyLoginRewardsDeactivated");
    public void DailyLoginRewardReady(DailyLoginRewardModel calendar) =>
        After(popupDelaySeconds, () => PopupController.Instance.WhenFree(this, () => NotifyAll("OnDailyLoginRewardReady", calendar)));
}
