namespace NSDailyLogin;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSDailyLogin.Save;
using NSReward.Model;

public sealed class DailyLoginRewardsController : MonoController<DailyLoginRewardsController>
{
    public DailyLoginRewardsHolder DailyLoginRewardsHolder => Profile.Instance.ProfileData!.DailyLoginRewardsHolder;

    public void OpenDailyLoginRewardsPanel()
    {
        if (DailyLoginRewardsRepository.Instance.GetActiveDailyRewards() is { } calendar) NotifyAll("OnOpenDailyLoginRewardsPanel", calendar);
    }

    public void DailyLoginPopupClosed() => NotifyAll("OnStartupDailyLoginFinished");
    public DailyLoginRewardModel? FindPremiumEligibleModel() => null;
    public void BuyPremiumDailyLogin(DailyLoginRewardModel calendar) => NotifyAll("OnBuyPremiumDailyLogin", calendar);
    public void ClaimDailyLoginReward(DailyLoginRewardModel calendar, Reward reward) { }
    public void ClaimPremiumDailyLoginReward(DailyLoginRewardModel calendar, Reward reward) { }
    public void FinalizeEvent(DailyLoginRewardModel calendar) { }
    public void DailyLoginRewardsActivated(DailyLoginRewardModel calendar) => NotifyAll("OnDailyLoginRewardsActivated", calendar);
    public void DailyLoginRewardsDeactivated() => NotifyAll("OnDailyLoginRewardsDeactivated");
    public void DailyLoginRewardReady(DailyLoginRewardModel calendar) => NotifyAll("OnDailyLoginRewardReady", calendar);
}
