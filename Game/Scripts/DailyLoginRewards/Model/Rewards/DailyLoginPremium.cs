namespace NSReward.Model;

using NSCopperKettle.Model;
using NSDailyLogin;
using NSDailyLogin.Save;

[Usage("", "The golden gifts of the calendar that runs now, else of the last one reached.")]
public sealed class DailyLoginPremium(string args) : Reward(args)
{
    static DailyLoginRewardModel? Calendar =>
        DailyLoginRewardsRepository.Instance.GetActiveDailyRewards() is { HasPremiumTrack: true } running && !Holder.IsPremiumPurchased(running)
            ? running : DailyLoginRewardsController.Instance.FindPremiumEligibleModel();

    static DailyLoginRewardsHolder Holder => DailyLoginRewardsController.Instance.DailyLoginRewardsHolder;

    public override bool CanClaim => Calendar != null;

    public override void ClaimWithoutInfo()
    {
        if (Calendar is not { } calendar)
        {
            Log.Error("[DailyLoginRewards] Premium purchase claimed but no eligible daily login event found. Player may have lost their purchase.");
            return;
        }
        if (calendar != DailyLoginRewardsRepository.Instance.GetActiveDailyRewards())
            Log.Warning($"[DailyLoginRewards] Active event not found, falling back to eligible model '{calendar.GetID()}'.");
        DailyLoginRewardsController.Instance.BuyPremiumDailyLogin(calendar);
    }

    public override void Claim() => ClaimWithoutInfo();
    public override string GetSpriteId() => "";
    public override int GetRewardAmount() => 1;
    protected override string NameKey => "";
}
