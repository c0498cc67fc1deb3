namespace NSCopperKettle.Start;

using NSChainOffer;

static class ChainOfferFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ChainOfferRepository)],
        Controllers = [typeof(ChainOfferController)],
        Views = [(ScreenLayer.Windows, "ChainOfferPanel")],
    };
}
