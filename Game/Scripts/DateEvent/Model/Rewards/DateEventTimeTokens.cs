namespace NSReward.Model;

using NSCopperKettle.Model;
using NSDateEvent;

[Usage("amount", "Time tokens for the picnic that runs now.")]
public sealed class DateEventTimeTokens(string args) : Reward(args)
{
    public int Amount { get; } = Arg<int>(args, 0);

    public override bool CanClaim => DateEventController.Instance.CanClaimRewards;
    public override void ClaimWithoutInfo() => DateEventController.Instance.AddDateEventTimeTokens(Amount);
    public override string GetSpriteId() => "DateEventTimeTokens";
    public override int GetRewardAmount() => Amount;
    protected override string NameKey => "DateEventTimeTokens";
}
