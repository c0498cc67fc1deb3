namespace NSIAP.Save;

using NSIAP.Model;

/// <summary>Gifts for some days that were bought and still come.</summary>
public sealed class MonthlyOfferHolder
{
    [Saved] List<MonthlyOfferInstance> monthlyOfferInstances = [];

    public List<MonthlyOfferInstance> MonthlyOfferInstances => [.. monthlyOfferInstances];

    public void Reinstance()
    {
        foreach (var instance in MonthlyOfferInstances) instance.Reinstance();
    }

    public void BuyOffer(Offer offer)
    {
        if (MonthlyOfferRepository.Instance.GetByID(offer.GetID()) is not { } row) return;
        var instance = new MonthlyOfferInstance(row);
        monthlyOfferInstances.Add(instance);
        IAPController.Instance.MonthlyOfferBought(instance);
    }

    public void End(MonthlyOfferInstance instance) => monthlyOfferInstances.Remove(instance);
    public bool HasOffer(Offer offer) => MonthlyOfferRepository.Instance.GetByID(offer.GetID()) != null;
    public bool IsOfferBought(Offer offer) => monthlyOfferInstances.Exists(instance => instance.GetID() == offer.GetID());
}
