namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCraft.Save;

/// <summary>A crafted item; what is better than basic has an outline in the colour of its quality.</summary>
public sealed class CraftedItemQualityView : UIView
{
    [Authored] Image outline, item;

    public void Setup(CraftedItem crafted)
    {
        item.LoadSprite(crafted.Id);
        outline.Enabled = crafted.Quality != CraftedItem.BasicQuality;
        if (!outline.Enabled) return;
        outline.LoadSprite($"{crafted.Id}_Outline");
        outline.Color = ColorRepository.Of(crafted.Quality);
    }
}
