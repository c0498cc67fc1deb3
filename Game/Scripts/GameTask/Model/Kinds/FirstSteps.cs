namespace NSGameTask.Model;

using NSBuilding;
using NSBuilding.Model;
using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCraft;
using NSCraft.Model;
using NSCraft.Save;
using NSExpansion;
using NSMapObject;
using NSMapObject.Save;

[Usage("furniture", "Have a piece of furniture.")]
public sealed class BuyFurniture : OnboardingTaskInstance
{
    public BuyFurniture(string args) : base(args) => HearUntilCompleted<MapObjectController>();
    public override bool IsCompleted() => MapObjectFacade.GetMapObjectInstanceByMapObjectId(ArgsArray[0]) != null;
    [ObserverMethod] void OnBuyMapObject(MapObjectInstance piece) => CompleteIf(piece.MapObjectId == ArgsArray[0]);
    public override void GoToPanel() => ShopCounter.ShowThen(UIController.Instance.OpenDesignMenu);
}

[Usage("furniture|level", "Have a piece of furniture of this level.")]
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
    public override string Missing => LocalizationRepository.GetText("StepUpgrade");
    [ObserverMethod] void OnMapObjectUpgraded(MapObjectLevelInstance piece) => CompleteIf(piece.MapObjectId == ArgsArray[0]);
}

[Usage("number", "Have enlarged the shop so often.")]
public sealed class ExpandShop : OnboardingTaskInstance
{
    readonly int requiredExpansionCount;

    public ExpandShop(string args) : base(args)
    {
        requiredExpansionCount = Arg<int>(args, 0);
        HearUntilCompleted<ExpansionController>();
    }

    public override bool IsCompleted() => Profile.Instance.ProfileData!.ExpansionHolder.ExpansionCount >= requiredExpansionCount;
    public override string Missing => UntilLevel(ExpansionController.Instance.ExpansionHolder.NextExpansion?.levelRequired ?? 0);
    [ObserverMethod] void OnClaimExpansion() => CompleteIf(true);
    public override void GoToPanel() => ShopCounter.ShowThen(UIController.Instance.OpenDesignMenu);
}

[Usage("building", "Have the workshop of a worker.")]
[Argument<Building>(0)]
public sealed class HireWorker : OnboardingTaskInstance
{
    public HireWorker(string args) : base(args) => HearUntilCompleted<BuildingController>();
    public override bool IsCompleted() => BuildingController.Instance.Buildings.IsBuildingUnlocked(ArgsArray[0]);
    public override string Missing => UntilLevel(BuildingRepository.Instance.GetByID(ArgsArray[0])!.LevelRequired);
    [ObserverMethod] void OnBuildingUnlocked(BuildingInstance building) => CompleteIf(building.GetID() == ArgsArray[0]);
    public override void GoToPanel() => ShopCounter.ShowThen(() => BuildingController.Instance.VisitBuilding(ArgsArray[0]));
}

[Usage("building|level", "Have a building of this level.")]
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
    public override string Missing => LocalizationRepository.GetText("RequiresLevel", LocalizationRepository.GetText(ArgsArray[0]), $"{buildingLevel}");
    [ObserverMethod] void OnBuildingLevelUp(BuildingInstance building) => CompleteIf(building.GetID() == ArgsArray[0]);
    public override void GoToPanel() => ShopCounter.ShowThen(() => BuildingController.Instance.VisitBuilding(ArgsArray[0]));
}

[Usage("blueprint", "Have researched a blueprint; to have found it isn't enough.")]
[Argument<Blueprint>(0)]
public sealed class UnlockItem : OnboardingTaskInstance
{
    public UnlockItem(string args) : base(args) => HearUntilCompleted<CraftController>();
    public Blueprint Blueprint => BlueprintRepository.Instance.GetByID(ArgsArray[0])!;
    public override bool IsCompleted() => Craft.GetBlueprintHolder(ArgsArray[0]) != null;
    static Craft Craft => CraftController.Instance.Craft;

    public override string Missing =>
        Craft.DiscoveredBlueprints.Contains(ArgsArray[0]) ? Study() : BlueprintRepository.Instance.GetUnlockText(Blueprint)?.Invoke() ?? "";

    /// <summary>A blueprint that was found is not learned yet.</summary>
    string Study()
    {
        var (held, needed) = (CurrenciesController.Instance.GetValue(ResearchScroll.Id), Blueprint.ResearchScrolls.Value);
        return LocalizationRepository.GetText("StepStudy", $"{Math.Min(held, needed)}", $"{needed}");
    }

    [ObserverMethod] void OnBlueprintResearched(Blueprint blueprint) => CompleteIf(blueprint == Blueprint);
    public override void GoToPanel() => ShopCounter.ShowThen(() => CraftController.Instance.OpenCraftPanel(Blueprint.Type));
}
