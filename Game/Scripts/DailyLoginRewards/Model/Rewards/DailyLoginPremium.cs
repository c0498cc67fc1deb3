namespace NSReward.Model;

using NSDailyLogin;

/// <summary>The premium track of the login calendar that runs now, else of the last one reached.</summary>
public sealed class DailyLoginPremium(string args) : Reward(args)
{
    public override bool CanClaim => DailyLoginRewardsRepository.Instance.GetActiveDailyRewards() != null || DailyLoginRewardsController.Instance.FindPremiumEligibleModel() != null;

    public override void ClaimWithoutInfo()
    {
        var calendar = DailyLoginRewardsRepository.Instance.GetActiveDailyRewards();
        if (calendar is null)
        {
            calendar = DailyLoginRewardsController.Instance.FindPremiumEligibleModel();
            if (calendar is not null)
                Log.Warning($"[DailyLoginRewards] Active event not found, falling back to eligible model '{calendar.GetID()}'.");
        }
        if (calendar is null)
        {
            Log.Error("[DailyLoginRewards] Premium purchase claimed but no eligible daily login event found. Player may have lost their purchase.");
            return;
        }
        DailyLoginRewardsController.Instance.BuyPremiumDailyLogin(calendar);
    }

    public override void Claim() => ClaimWithoutInfo();
    public override string GetSpriteId() => "";
    public override int GetRewardAmount() => 1;
    public override string GetLocalizedName() => "";
}
