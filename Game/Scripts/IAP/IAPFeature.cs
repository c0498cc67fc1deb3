namespace NSCopperKettle.Start;

using NSIAP;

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
        Views = [(ScreenLayer.Panels, "StorePanel")],
    };
}
