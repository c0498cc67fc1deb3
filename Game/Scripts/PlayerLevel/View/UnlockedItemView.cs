namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;

public sealed class UnlockedItemView : UIView
{
    [Authored] Label text;
    [Authored] Image icon;
    [Authored] SceneObject locked;
    [Authored] TooltipItem tooltipItem;

    public void Setup(UnlockedItem item)
    {
        Show();
        text.SetLocalize(item.Text ?? "");
        text.Color = ColorRepository.Of(item.TextColor);
        icon.LoadSprite(item.IconId);
        locked.SetActive(item.Locked);
        tooltipItem.Setup(item.ToolTipTextId ?? "");
    }
}
