/*
 * Shows picture, name and amount of a held thing; the two kinds below only take id and amount out
 * of their own sort of stack.
 */
namespace NSInventory.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSDiary.Save;

/// <summary>A card that says what it is and how many there are.</summary>
public abstract class HeldThing : UIView
{
    [Authored] Image itemImage;
    [Authored] Label nameText, itemCountText;

    protected void Setup(string id, long amount)
    {
        itemImage.LoadSprite(id);
        // The amount also goes into the name's text as its value.
        nameText.SetLocalize(id, $"{amount}");
        itemCountText.Text = $"x{amount}";
    }
}

public sealed class ComponentItem : HeldThing
{
    public void Setup(StringStack stack) => Setup(stack.Item, stack.Amount);
}

public sealed class GiftItem : HeldThing
{
    public void Setup(GiftInstanceStack stack) => Setup(stack.Item.GetID(), stack.Amount);
}
