namespace NSCopperKettle.Start;

using NSIAP;
using NSIAP.View;

static class IAPFeature
{
    public static readonly Feature Main = new()
    {
        Tables =
        [
            typeof(OfferRepository), typeof(IapSystemRepository), typeof(PrerequisiteOfferRepository), typeof(TimeLimitedOfferRepository),
            typeof(MonthlyOfferRepository), typeof(CollectionOffersRepository),
        ],
        Controllers = [typeof(IAPController)],
        OnMap = [typeof(OffersOnMap)],
        Views = [(ScreenLayer.Panels, "StorePanel")],
    };
}
