namespace NSDateEvent.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;

public sealed class DateEventCrystalOffer : Model
{
    public string id = "";
    [AtLeast(1)] public int purchaseLimit;
    public int price;
    [KindOf<Reward>] public KeyStringPair? reward;

    public override string GetID() => id;
    public int PurchaseLimit => purchaseLimit;
    public Crystal Price => Crystal.ValueOf(price);
    public Reward Reward => Property.CreateInstance<Reward>(reward)!;
}

public sealed class DateEventOffer : Model
{
    public string id = "";
    [AtLeast(1)] public int purchaseLimit;
    [Refers<Offer>] public string offerId = "";

    public override string GetID() => id;
    public int PurchaseLimit => purchaseLimit;
    public Offer Offer => OfferRepository.Instance.GetByID(offerId)!;
}
