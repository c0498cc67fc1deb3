namespace NSTrunk.View;

using NSCopperKettle.Base;
using NSCraft;
using NSCraft.Save;
using NSCraft.View;
using NSInventory;
using NSMapObject;
using NSMapObject.Save;
using NSMapObject.View;
using NSRack;
using NSRack.Save;
using NSTrunk.Save;

/// <summary>Finished goods that no rack takes fly into a trunk, from where they were made on the screen.</summary>
public sealed class TrunkView : FurnitureView
{
    const float GoodsSize = 0.7f;

    [Authored] CraftedItemQualityViewShop goods = null!;
    MapObjectInstance trunk = null!;
    UIView? craftedItemView;

    protected override void WhenCreated()
    {
        CraftController.Instance.Attach(this);
        RackController.Instance.Attach(this);
    }

    internal override void Furnish(MapSprite picture) => goods = CraftedItemQualityViewShop.Make(Object, "goods", picture.Middle, GoodsSize);

    public override void Setup(MapObjectInstance instance)
    {
        trunk = instance;
        base.Setup(instance);
    }

    [ObserverMethod] void OnPickupCraftedItem(CraftedItem craftedItem, UIView view) => craftedItemView = view;
    [ObserverMethod] void OnPutOnRack(RackInstance rack, object slot) => craftedItemView = null;

    [ObserverMethod]
    void OnPutCraftedItemInTrunk(TrunkInstance trunk, CraftedItem craftedItem)
    {
        if (craftedItemView is { IsAlive: true, Object.Transform: RectTransform from } && trunk == this.trunk)
            goods.Fly(craftedItem, from, () => InventoryController.Instance.CraftedItems.Count(craftedItem) > 0, () => MapObjectController.Instance.Popup(trunk));
        craftedItemView = null;
    }
}
