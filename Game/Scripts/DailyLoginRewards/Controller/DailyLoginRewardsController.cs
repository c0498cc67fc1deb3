namespace NSDailyLogin;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class DailyLoginRewardsController : MonoController<DailyLoginRewardsController>
{
    public DailyLoginRewardModel? FindPremiumEligibleModel() => null;
    public void BuyPremiumDailyLogin(DailyLoginRewardModel model) => NotifyAll("OnBuyPremiumDailyLogin", model);
}

/// <summary>A login calendar.</summary>
public sealed class DailyLoginRewardModel : StartEndDateModel;
