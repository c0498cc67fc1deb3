/*
 * Names the inventory controller and the two panels, both on the panel layer, for the feature.
 */
namespace NSCopperKettle.Start;

using NSInventory;

static class InventoryFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(InventoryController)],
        Views = [(ScreenLayer.Panels, "FurniturePanel"), (ScreenLayer.Panels, "InventoryPanel")],
    };
}
