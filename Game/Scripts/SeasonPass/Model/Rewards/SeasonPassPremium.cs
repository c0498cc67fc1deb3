namespace NSReward.Model;

using NSCopperKettle.Model;
using NSSeasonPass;

[Usage("", "The golden track of the running season.")]
public sealed class SeasonPassPremium(string args) : Reward(args)
{
    public override bool CanClaim => SeasonPassController.Instance.SeasonPassHolder.SeasonPassInstance != null;
    public override void ClaimWithoutInfo() => SeasonPassController.Instance.BuySeasonPass();
    public override void Claim() => ClaimWithoutInfo();
    public override string GetSpriteId() => "";
    public override int GetRewardAmount() => 1;
    protected override string NameKey => "";
}
