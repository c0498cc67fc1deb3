/*
 * Names the inventory controller and the furniture panel alone for the scene.
 */
namespace NSCopperKettle.Start;

using NSInventory;

static class InventoryScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(InventoryController)],
        Views = [(ScreenLayer.Panels, "FurniturePanel")],
    };
}
