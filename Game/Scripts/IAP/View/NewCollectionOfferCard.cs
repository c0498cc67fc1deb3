namespace NSIAP.View;

using NSIAP.Model;

/// <summary>An offer of a fair, with so many of it for everybody.</summary>
public sealed class NewCollectionOfferCard : OfferCardView
{
    CollectionOffer? row;

    protected override TimeSpan Remaining => row?.AvailableUntilDate ?? TimeSpan.Zero;
    bool Unlimited => row!.purchasesCount == 0;
    int RemainingPurchases => Math.Max(0, row!.purchasesCount - IAPController.Instance.IapHolder.GetOfferBoughtCount(row.GetID()));
    bool CanBuy => Unlimited || RemainingPurchases > 0;

    public void Setup(CollectionOffer collectionOffer)
    {
        row = collectionOffer;
        SetupVisuals(row.Offer!, row.backgroundImage, row.girlImage, row.girlPosition, row.girlSize);
    }

    protected override void Refresh()
    {
        Face.ShowCount(RemainingPurchases);
        Face.ShowState(CanBuy, "SoldOut");
    }
}
