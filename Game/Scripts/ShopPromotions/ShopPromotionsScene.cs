namespace NSCopperKettle.Start;

static class ShopPromotionsScene
{
    public static readonly FeatureScene Main = new();
}
