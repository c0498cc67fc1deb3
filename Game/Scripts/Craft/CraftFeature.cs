namespace NSCopperKettle.Start;

using NSCraft;

static class CraftFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(BlueprintRepository), typeof(BlueprintQualityRepository), typeof(BlueprintCategoryRepository), typeof(ItemTypeBasePriceRepository), typeof(CraftingSlotRepository)],
        Controllers = [typeof(CraftController), typeof(FirstBlueprints)],
        Views = [(ScreenLayer.Hud, "CraftQueue"), (ScreenLayer.Panels, "CraftPanel")],
        NewGame = profile => profile.Craft.AddSlotCount(),
    };
}
