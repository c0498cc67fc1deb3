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
    List<Reward>? built;

    public bool IsPaid => offerId.Length > 0;
    public string OfferId => offerId;
    public Offer? Offer => OfferRepository.Instance.GetByID(offerId);
    /// <summary>A bad one is left out: it must not cost the others, nor the steps behind.</summary>
    public List<Reward> Rewards => [.. built ??= [.. rewards.Select(pair => Reward.TryCreate(pair, "Chain offer")).OfType<Reward>()]];
}
