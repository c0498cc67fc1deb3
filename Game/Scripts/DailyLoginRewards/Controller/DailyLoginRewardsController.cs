namespace NSDailyLogin;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

public sealed class DailyLoginRewardsController : MonoController<DailyLoginRewardsController>
{
    public DailyLoginRewardModel? FindPremiumEligibleModel() => null;
    public void BuyPremiumDailyLogin(DailyLoginRewardModel model) => NotifyAll("OnBuyPremiumDailyLogin", model);
}

/// <summary>A login calendar.</summary>
public sealed class DailyLoginRewardModel : StartEndDateModel;
