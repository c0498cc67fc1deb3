namespace NSConsumables.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

public sealed class ConsumableItem : UIView
{
    [Authored] Image itemImage;
    [Authored] Label nameText, infoText, itemCountText;
    Action<StringStack>? onTapAction;
    StringStack stack = null!;

    public void Setup(StringStack stack, Action<StringStack>? onTap)
    {
        Show();
        (this.stack, onTapAction) = (stack, onTap);
        itemImage.LoadSprite(stack.Item);
        nameText.SetLocalize(stack.Item, "1");
        infoText.SetLocalize(stack.Item + "_info");
        itemCountText.Text = $"x{stack.Amount}";
    }

    void OnTap() => onTapAction?.Invoke(stack);
}
