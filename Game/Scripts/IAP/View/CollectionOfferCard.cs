namespace NSIAP.View;

using NSIAP.Model;
using NSIAP.Save;

/// <summary>One of the day's, the week's or the month's offers. It can be bought once until the next ones come.</summary>
public sealed class CollectionOfferCard : OfferCardView
{
    CollectionOffersInstance? period;
    string soldKey = "";

    protected override TimeSpan Remaining => period?.Timer?.Remaining ?? TimeSpan.Zero;

    public void Setup(Offer offer, CollectionOffersInstance period, CollectionOffersType type)
    {
        (this.period, soldKey) = (period, $"Sold{type}");
        var row = IapSystemRepository.Instance.IapSystem.GetPeriodicOffer(offer.GetID());
        SetupVisuals(offer, row?.backgroundImage ?? "", row?.girlImage ?? "", row?.girlPosition ?? default, row?.girlSize ?? default);
    }

    protected override void Refresh()
    {
        Face.ShowCount(0);
        Face.ShowState(!period!.IsBought(Offer!), soldKey);
    }
}
