namespace NSCopperKettle.Start;

using NSIAP;

static class IAPScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(OfferRepository)],
        Controllers = [typeof(IAPController)],
    };
}
