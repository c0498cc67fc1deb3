namespace NSCopperKettle.Start;

using NSIAP;

static class IAPFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(OfferRepository)],
        Controllers = [typeof(IAPController)],
    };
}
