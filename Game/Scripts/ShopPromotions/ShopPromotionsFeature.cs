namespace NSCopperKettle.Start;

using NSShopPromotions;

static class ShopPromotionsFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ShopPromotionsRepository)],
        Controllers = [typeof(ShopPromotionsController)],
        Views = [(ScreenLayer.Windows, "ShopPromotionsPanel")],
    };
}
