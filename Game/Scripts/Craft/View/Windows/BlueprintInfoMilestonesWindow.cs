namespace NSCraft.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft.Model;

/// <summary>The way of a blueprint: how often it has to be crafted for which betterment.</summary>
public sealed class BlueprintInfoMilestonesWindow : UIView
{
    [Authored] MilestoneItem milestoneItem;
    readonly List<MilestoneItem> milestoneItems = [];

    public void Setup(Blueprint blueprint)
    {
        var holder = CraftController.Instance.Craft.GetBlueprintHolder(blueprint.GetID());
        var last = blueprint.CraftingUpgrades.LastOrDefault();
        Fill(milestoneItem, milestoneItems, blueprint.CraftingUpgrades, (item, milestone) =>
        {
            item.Setup((CraftingUpgrade)milestone.Property!, milestone != last);
            if (holder?.CraftCount >= milestone.NeededToLevel) item.SetCompleted();
            else if (holder?.NextCraftingUpgrade == milestone) item.SetInProgress($"{holder.CraftCount}/{milestone.NeededToLevel}");
            else item.SetInactive($"{milestone.NeededToLevel}");
        });
    }
}
