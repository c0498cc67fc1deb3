namespace NSChainOffer.Model;

using NSCopperKettle.Model;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;

public sealed class ChainOfferStep
{
    /// <summary>Empty on a free step.</summary>
    [Refers<Offer>] public string offerId = "";
    [KindOf<Reward>] public KeyStringPair[] rewards = [];

    public bool IsPaid => offerId.Length > 0;
    public string OfferId => offerId;
    public Offer? Offer => OfferRepository.Instance.GetByID(offerId);
    public List<Reward> Rewards => NSIAP.Model.Offer.Build(rewards, "Chain offer");
}
