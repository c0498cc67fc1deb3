namespace NSRack.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCraft.Save;
using NSRack.Save;

/// <summary>A rack with its goods, as it stands in the shop, in a window.</summary>
public sealed class RackPicture : View
{
    [Authored] Image picture, goods;
    readonly List<Image> shown = [];

    public void Setup(RackInstance rack)
    {
        picture.LoadSprite(rack.PrefabId);
        Fill(goods, shown, rack.Slots, Put);
    }

    void Put(Image image, KeyCraftedItemPair slot)
    {
        image.LoadSprite(slot.Value.Id);
        if (picture.Sprite is not { } drawn || !drawn.TryGetSlot(slot.GetID(), out var place)) return;
        var scale = Math.Min(Rect.Size.X / drawn.Size.X, Rect.Size.Y / drawn.Size.Y);
        var middle = (drawn.Anchor - drawn.Size / 2) * new Vector2(1, -1) + place.Middle;
        (image.Rect.AnchoredPosition, image.Rect.SizeDelta) = (middle * scale, place.Size * scale);
    }
}
