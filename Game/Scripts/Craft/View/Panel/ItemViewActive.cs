namespace NSCraft.View;

using NSCopperKettle.Model;

/// <summary>There is still a milestone to reach.</summary>
public sealed class ItemViewActive : ItemViewCraft
{
    [Authored] Image craftingUpgradeIcon;
    [Authored] Label fillText;
    [Authored] Slider fill;

    protected override void Refresh()
    {
        base.Refresh();
        if (Holder.NextCraftingUpgrade is not { } next) return;
        craftingUpgradeIcon.LoadSprite((next.Property as CraftingUpgrade)?.SpriteId);
        var milestones = Blueprint.CraftingUpgrades;
        var before = milestones.IndexOf(next) is > 0 and var at ? milestones[at - 1].NeededToLevel : 0;
        var (done, needed) = (Holder.CraftCount - before, next.NeededToLevel - before);
        fillText.Text = $"{done}/{needed}";
        fill.Value = (float)done / needed;
    }
}
