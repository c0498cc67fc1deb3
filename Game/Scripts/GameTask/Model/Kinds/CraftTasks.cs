namespace NSGameTask.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Model;
using NSCraft.Save;
using NSResource;
using NSResource.Model;
using NSResource.Save;

/// <summary>A tab of the craft panel, or "Item" for everything.</summary>
static class ItemCategory
{
    public static bool Contains(string category, Blueprint item) => category == "Item" || BlueprintCategoryRepository.Instance.IsCategoryContainsType(category, item.Type);
}

[Usage("times|category or Item", "Craft goods.")]
[Argument<ListModelString>(1, Or = "Item")]
public sealed class CraftItem : GameTaskInstance
{
    public CraftItem(string args) : base(args) => Hear<CraftController>();
    [ObserverMethod] void OnCraftedBlueprintPickup(CraftedBlueprint crafted) => CountIf(ItemCategory.Contains(ArgsArray[1], crafted.Blueprint));
}

[Usage("points|category or Item", "Craft: each piece counts its tier.")]
[Argument<ListModelString>(1, Or = "Item")]
public sealed class CraftItemTierBonus : GameTaskInstance
{
    public CraftItemTierBonus(string args) : base(args) => Hear<CraftController>();
    [ObserverMethod] void OnCraftedBlueprintPickup(CraftedBlueprint crafted) => Count(ItemCategory.Contains(ArgsArray[1], crafted.Blueprint) ? crafted.Blueprint.Tier : 0);
}

[Usage("seconds", "Craft: each piece counts the seconds it took.")]
public sealed class CraftItemByItemTime : GameTaskInstance
{
    public CraftItemByItemTime(string args) : base(args) => Hear<CraftController>();
    [ObserverMethod] void OnCraftedBlueprintPickup(CraftedBlueprint crafted) => Count((int)MathF.Round(crafted.CraftingTime));
    public override string Text(int steps) => TextOfTime(steps);
    public override void GoToPanel() => ShopCounter.ShowThen(CraftController.Instance.OpenCraftPanel);
}

[Usage("amount|resource", "Use up a resource.")]
[Argument<Resource>(1)]
public sealed class SpendResource : GameTaskInstance
{
    public SpendResource(string args) : base(args) => Hear<CraftController>();

    [ObserverMethod]
    void OnCraftBlueprint(CraftedBlueprint crafted) =>
        Count(CraftController.Instance.Craft.GetBlueprintHolder(crafted.Blueprint.GetID())?.GetResourcesCost().Where(part => part.Id == ArgsArray[1]).Sum(part => part.Amount) ?? 0);
}

[Usage("amount", "Gather resources of any kind.")]
public sealed class GatherResources : GameTaskInstance
{
    public GatherResources(string args) : base(args) => Hear<ResourceController>();
    [ObserverMethod] void OnResourcesAdded(ResourceInstance resource, int amount) => Count(amount);
    public override void GoToPanel() => ShopCounter.ShowThen(NSBuilding.BuildingController.Instance.OpenBuildingsPanel);
}
