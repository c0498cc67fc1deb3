namespace NSReward.Model;

using NSCopperKettle.Model;
using NSDateEvent;

[Usage("gift|amount", "Gifts for the picnic that runs now.")]
public sealed class DateEventGiftReward(string args) : Reward(args)
{
    readonly int amount = Arg<int>(args, 1);

    public override bool CanClaim => DateEventController.Instance.CanClaimRewards;
    public override void ClaimWithoutInfo() => DateEventController.Instance.ClaimDateEventGift(ArgsArray[0], amount);
    public override string GetSpriteId() => ArgsArray[0];
    public override int GetRewardAmount() => amount;
    protected override string NameKey => ArgsArray[0];
}
