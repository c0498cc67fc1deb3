namespace NSCopperKettle.Start;

using NSCraft;

static class CraftFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(BlueprintRepository), typeof(BlueprintQualityRepository), typeof(BlueprintCategoryRepository), typeof(ItemTypeBasePriceRepository), typeof(CraftingSlotRepository)],
        Controllers = [typeof(CraftController)],
        Views =
        [
            (ScreenLayer.Hud, "CraftQueue"), (ScreenLayer.Panels, "CraftPanel"), (ScreenLayer.Windows, "BlueprintInfo"),
            (ScreenLayer.Popups, "CraftedItemRushWindow"), (ScreenLayer.Popups, "UnlockCraftingSlots"), (ScreenLayer.Popups, "MissingRequirements"),
            (ScreenLayer.Popups, "Masterpiece"), (ScreenLayer.Popups, "BlueprintResearch"), (ScreenLayer.Popups, "BlueprintLevelUp"),
        ],
        NewGame = profile => profile.Craft.AddSlotCount(),
    };
}
