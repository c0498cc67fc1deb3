namespace NSReward.Model;

using NSChainOffer;
using NSCopperKettle.Model;
using NSIAP.Model;

[Usage("offer", "The golden steps of the chain that the offer belongs to.")]
[Argument<Offer>(0)]
public sealed class ChainOfferPremium(string args) : Reward(args)
{
    public string OfferId => ArgsArray.FirstOrDefault() ?? "";

    public override bool CanClaim => ChainOfferRepository.Instance.GetFirst(chain => chain.IndexOfOffer(OfferId) >= 0) != null;

    public override void ClaimWithoutInfo() => ChainOfferController.Instance.BuyStepWithOffer(OfferId);
    public override void Claim() => ClaimWithoutInfo();
    public override string GetSpriteId() => "";
    public override int GetRewardAmount() => 1;
    protected override string NameKey => "";
}
