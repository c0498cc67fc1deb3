namespace NSReward.Model;

using NSCopperKettle.Model;
using NSDateEvent;

[Usage("amount", "Tea for the picnic that runs now.")]
public sealed class DateEventTokens(string args) : Reward(args)
{
    public int Amount { get; } = Arg<int>(args, 0);

    public override bool CanClaim => DateEventController.Instance.CanClaimRewards;
    public override void ClaimWithoutInfo() => DateEventController.Instance.ClaimDateEventTokensReward(Amount);
    public override string GetSpriteId() => "DateEventTokens";
    public override int GetRewardAmount() => Amount;
    protected override string NameKey => "DateEventTokens";
}
