namespace NSRack.View;

using NSCopperKettle.Base;
using NSCraft;
using NSCraft.Save;
using NSCraft.View;
using NSMapObject;
using NSMapObject.Save;
using NSMapObject.View;
using NSRack.Save;
using NSTrunk.Save;

/// <summary>A rack with its goods on it, each at the place that the drawing has for it. New ones come flying from the workbench.</summary>
public sealed class RackView : FurnitureView
{
    [Authored] MapSprite picture = null!;
    readonly Dictionary<string, CraftedItemQualityViewShop> places = [];
    RackInstance? rack;
    UIView? craftedItemView;

    internal override void Furnish(MapSprite picture) => this.picture = picture;

    protected override void WhenCreated()
    {
        RackController.Instance.Attach(this);
        CraftController.Instance.Attach(this);
    }

    public override void Setup(MapObjectInstance instance)
    {
        rack = instance as RackInstance;
        base.Setup(instance);
        foreach (var slot in rack?.Slots ?? []) PlaceOf(slot)?.Setup(slot.Value);
    }

    CraftedItemQualityViewShop? PlaceOf(KeyCraftedItemPair slot)
    {
        var id = slot.GetID();
        if (places.TryGetValue(id, out var known)) return known;
        if (picture.PlaceOf(id) is not { } at || !picture.Sprite!.TryGetSlot(id, out var drawn))
        {
            Log.Error($"OnPutOnRack slotId={id} rackId = {rack!.GetID()}  mapObjectId={rack.MapObjectId}");
            return null;
        }
        return places[id] = CraftedItemQualityViewShop.Make(picture.Object, id, new(at.X, at.Y), drawn.Size.X / CraftedItemQualityViewShop.DrawnSize);
    }

    [ObserverMethod]
    void OnPutOnRack(RackInstance instance, KeyCraftedItemPair slot)
    {
        var from = craftedItemView is { IsAlive: true } view ? view.Object.Transform as RectTransform : null;
        craftedItemView = null;
        if (instance != rack || PlaceOf(slot) is not { } place) return;
        if (from == null) Show();
        else place.Fly(slot.Value, from, IsThere, () =>
        {
            // Meanwhile it may have been sold.
            if (IsThere()) Show();
            MapObjectController.Instance.Popup(rack);
        });

        // Not another piece in the same place.
        bool IsThere() => rack.Slots.Exists(taken => ReferenceEquals(taken, slot));

        void Show()
        {
            place.Setup(slot.Value);
            SoundController.Instance.PlaySound("GoodsRacked");
        }
    }

    [ObserverMethod]
    void OnRemoveFromRack(RackInstance instance, KeyCraftedItemPair slot)
    {
        if (instance == rack && places.TryGetValue(slot.GetID(), out var place)) place.RemoveSprites();
    }

    [ObserverMethod] void OnPickupCraftedItem(CraftedItem item, UIView view) => craftedItemView = view;
    [ObserverMethod] void OnPutCraftedItemInTrunk(TrunkInstance trunk, CraftedItem item) => craftedItemView = null;
}
