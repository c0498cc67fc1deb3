namespace NSCopperKettle.Start;

using NSChainOffer;

static class ChainOfferScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(ChainOfferController)],
    };
}
