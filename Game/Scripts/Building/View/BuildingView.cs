namespace NSBuilding.View;

using NSBuilding.Save;
using NSWorker;

/// <summary>A plot with one building.</summary>
public sealed class BuildingView : PlotView
{
    [Authored] string buildingId;
    [Authored] Image picture;
    /// <summary>Works before the door.</summary>
    [Authored] SceneObject? worker;

    public BuildingInstance? BuildingInstance => Buildings.GetBuilding(buildingId);

    protected override bool Has(string buildingId) => buildingId == this.buildingId;

    protected override void Setup()
    {
        if (BuildingRepository.Instance.GetByID(buildingId) is not { } row)
        {
            Hide();
            return;
        }
        var controller = BuildingController.Instance;
        ShowOwned(picture, BuildingInstance != null || row.IsBuyable);
        worker?.SetActive(BuildingInstance != null);
        if (BuildingInstance is not { } building)
        {
            if (row.IsBuyable)
            {
                Show(buildingId, () => controller.OpenBuyBuildingWindow(row));
                ShowHire(WorkerRepository.Instance.GetFirst(worker => worker.BuildingId == buildingId)?.GetID());
            }
            else Show(buildingId, () => controller.BuildingSelected(new BuildingInstance(row)), isLocked: true);
            return;
        }
        if (building.IsMaxLevel)
        {
            Show(buildingId, () => controller.BuildingSelected(building), building);
            ShowMaxLevel();
        }
        else if (building.Upgrading)
        {
            Show(buildingId, () => controller.OpenRushBuildingUpgradeWindow(building));
            ShowUpgrade(building);
        }
        else if (building.UpgradeReady)
        {
            Show(buildingId, () => controller.BuildingLevelUp(building));
            ShowReady();
        }
        else
        {
            Show(buildingId, () => controller.BuildingSelected(building), building);
            ShowProgress(building);
        }
    }
}
