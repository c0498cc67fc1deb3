namespace NSResourceBin.Save;

using NSBuilding;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.View;
using NSMapObject.Save;
using NSResource;
using NSResourceBin.Model;
using NSTutorial.View;

public sealed class ResourceBinInstance : FurnitureInstance<ResourceBin, ResourceBinStage, ResourceBinLevel>
{
    ResourceBinInstance() { }
    public ResourceBinInstance(ResourceBin resourceBin, Tile tile) : base(resourceBin.GetID(), tile) { }

    protected override ResourceBin? FindRow() => ResourceBinRepository.Instance.GetByID(MapObjectId);
    public ResourceBin ResourceBin => Row;
    public ResourceBinLevel CurrentResourceBinLevel => CurrentLevel;
    public ResourceBinLevel NextResourceBinLevel => NextLevel;
    public int StorageCap => CurrentLevel.StorageCap;

    public override KeyIntPair BuildingForNextLevel => NextLevel.RequiredBuildingLevel;
    public override (string, long) Loss =>
        ResourceController.Instance.Resources.GetResourceInstance(ResourceBin.ResourceId) is { } held ? (held.GetID(), held.Count + StorageCap - held.MaxCount) : base.Loss;
    public override MapObjectInside Inside
    {
        get
        {
            var building = ResourceBin.GetLevel(0).RequiredBuildingLevel.GetID();
            return new(building, building, () =>
            {
                if (OpenSoon.Refuses<TutorialLockButtonTown>()) return;
                UIController.Instance.ShowMainScreen();
                BuildingController.Instance.VisitBuilding(building);
            });
        }
    }
    public override string InfoKey => "BinInfo";
    public override IEnumerable<LevelValue> GetValues(int level) =>
        [new(ResourceBin.ResourceId, "Storage capacity", ResourceBin.GetLevel(level).StorageCap)];
}
