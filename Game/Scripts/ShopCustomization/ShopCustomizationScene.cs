namespace NSCopperKettle.Start;

using NSShopCustomization;

static class ShopCustomizationScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(ShopCustomizationRepository)],
        Controllers = [typeof(ShopCustomizationController)],
        Views = [(ScreenLayer.Hud, "ShopCustomizationEdit"), (ScreenLayer.Panels, "ShopCustomizationPanel")],
    };
}
