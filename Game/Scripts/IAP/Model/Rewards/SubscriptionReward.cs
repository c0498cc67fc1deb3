namespace NSReward.Model;

using NSIAP;

/// <summary>seconds</summary>
public sealed class SubscriptionReward(string args) : Reward(args)
{
    readonly double seconds = double.Parse(args.Split('|')[0], System.Globalization.CultureInfo.InvariantCulture);

    public override void ClaimWithoutInfo() => IAPController.Instance.SubscriptionOfferHolder.StartSubscription(seconds);
    public override void Claim() => ClaimWithoutInfo();
    public override string GetSpriteId() => "";
    public override int GetRewardAmount() => (int)seconds;
    public override string GetLocalizedName() => "";
}
