namespace NSIAP.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP.Model;

public sealed class MonthlyOfferHolder
{
    [Saved] List<MonthlyOfferInstance> monthlyOfferInstances = [];

    public List<MonthlyOfferInstance> MonthlyOfferInstances => [.. monthlyOfferInstances];

    public void Reinstance() { }
    public void BuyOffer(Offer offer) { }
    public void End(MonthlyOfferInstance instance) { }
    public bool HasOffer(Offer offer) => false;
    public bool IsOfferBought(Offer offer) => false;
}

public sealed class MonthlyOfferInstance : Model
{
    /// <summary>As it was when it was bought.</summary>
    [Saved] MonthlyOffer monthlyOffer = new();
    [Saved] Timer? timer, nextRewardTimer;
    [Saved] int rewardsCount;

    public override string GetID() => monthlyOffer.GetID();
    public MonthlyOffer MonthlyOffer => monthlyOffer;
    public Timer? Timer => timer;

    public void Reinstance() { }
}
