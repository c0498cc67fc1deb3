namespace NSGameTask.Model;

using NSBuilding;
using NSBuilding.Model;
using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCraft;
using NSCraft.Model;
using NSExpansion;
using NSMapObject;
using NSMapObject.Save;

public sealed class BuyFurniture : OnboardingTaskInstance
{
    public BuyFurniture(string args) : base(args) => HearUntilCompleted<MapObjectController>();
    public override bool IsCompleted() => MapObjectFacade.GetMapObjectInstanceByMapObjectId(ArgsArray[0]) != null;
    [ObserverMethod] void OnBuyMapObject(MapObjectInstance piece) => CompleteIf(piece.MapObjectId == ArgsArray[0]);
    public override void GoToPanel() => ShopCounter.ShowThen(UIController.Instance.OpenDesignMenu);
}

public sealed class UpgradeFurniture : OnboardingTaskInstance
{
    readonly int furnitureLevel;

    public UpgradeFurniture(string args) : base(args)
    {
        furnitureLevel = Arg<int>(args, 1);
        HearUntilCompleted<MapObjectController>();
    }

    public override bool IsCompleted() =>
        MapObjectFacade.AllMapObjectInstances.OfType<MapObjectLevelInstance>().Any(piece => piece.MapObjectId == ArgsArray[0] && piece.Level >= furnitureLevel);
    [ObserverMethod] void OnMapObjectUpgraded(MapObjectLevelInstance piece) => CompleteIf(piece.MapObjectId == ArgsArray[0]);
}

public sealed class ExpandShop : OnboardingTaskInstance
{
    readonly int requiredExpansionCount;

    public ExpandShop(string args) : base(args)
    {
        requiredExpansionCount = Arg<int>(args, 0);
        HearUntilCompleted<ExpansionController>();
    }

    public override bool IsCompleted() => Profile.Instance.ProfileData!.ExpansionHolder.ExpansionCount >= requiredExpansionCount;
    [ObserverMethod] void OnClaimExpansion() => CompleteIf(true);
    public override void GoToPanel() => ShopCounter.ShowThen(UIController.Instance.OpenDesignMenu);
}

[Argument<Building>(0)]
public sealed class HireWorker : OnboardingTaskInstance
{
    public HireWorker(string args) : base(args) => HearUntilCompleted<BuildingController>();
    public override bool IsCompleted() => BuildingController.Instance.Buildings.IsBuildingUnlocked(ArgsArray[0]);
    [ObserverMethod] void OnBuildingUnlocked(BuildingInstance building) => CompleteIf(building.GetID() == ArgsArray[0]);
    public override void GoToPanel() => ShopCounter.ShowThen(BuildingController.Instance.OpenBuildingsPanel);
}

[Argument<Building>(0)]
public sealed class UpgradeBuilding : OnboardingTaskInstance
{
    readonly int buildingLevel;

    public UpgradeBuilding(string args) : base(args)
    {
        buildingLevel = Arg<int>(args, 1);
        HearUntilCompleted<BuildingController>();
    }

    public override bool IsCompleted() => BuildingController.Instance.Buildings.GetBuilding(ArgsArray[0])?.Level >= buildingLevel;
    [ObserverMethod] void OnBuildingLevelUp(BuildingInstance building) => CompleteIf(building.GetID() == ArgsArray[0]);
    public override void GoToPanel() => ShopCounter.ShowThen(BuildingController.Instance.OpenBuildingsPanel);
}

/// <summary>Researched, not only found.</summary>
[Argument<Blueprint>(0)]
public sealed class UnlockItem : OnboardingTaskInstance
{
    public UnlockItem(string args) : base(args) => HearUntilCompleted<CraftController>();
    public string BlueprintId => ArgsArray[0];
    public override bool IsCompleted() => CraftController.Instance.Craft.GetBlueprintHolder(BlueprintId) != null;
    [ObserverMethod] void OnBlueprintResearched(Blueprint blueprint) => CompleteIf(blueprint.GetID() == BlueprintId);
    public override void GoToPanel() =>
        ShopCounter.ShowThen(() => CraftController.Instance.OpenCraftPanel(BlueprintRepository.Instance.GetByID(BlueprintId)!.Type));
}
