namespace NSReward.Model;

using NSCopperKettle.Model;
using NSIAP;

[Usage("seconds", "Makes a patron for so long.")]
public sealed class SubscriptionReward(string args) : Reward(args)
{
    readonly double seconds = Arg<double>(args, 0);

    public override void ClaimWithoutInfo() => IAPController.Instance.SubscriptionOfferHolder.StartSubscription(seconds);
    public override void Claim() => ClaimWithoutInfo();
    public override string GetSpriteId() => "";
    public override int GetRewardAmount() => (int)seconds;
    protected override string NameKey => "";
}
