namespace NSCopperKettle.Start;

using NSShopCustomization;

static class ShopCustomizationFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ShopCustomizationRepository)],
        Controllers = [typeof(ShopCustomizationController)],
        Views = [(ScreenLayer.Hud, "ShopCustomizationEdit"), (ScreenLayer.Panels, "ShopCustomizationPanel")],
    };
}
