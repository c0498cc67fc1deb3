namespace NSBuilding;

using NSBuilding.Model;
using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;

public sealed class BuildingController : MonoController<BuildingController>
{
    public Buildings Buildings => Profile.Instance.ProfileData!.Buildings;

    public void OpenBuildingsPanel() => NotifyAll("OnOpenBuildingsPanel");
    public void BuildingSelected(BuildingInstance building) => NotifyAll("OnBuildingSelected", building);
    /// <summary>One of those that share a plot.</summary>
    public void SelectBuildingWithId(BuildingInstance building) => NotifyAll("OnSelectSpecificBuilding", building);
    public void MultiBuildingsSelected(List<BuildingInstance> buildings) => NotifyAll("OnMultiBuildingsSelected", buildings);
    public void OpenRushBuildingUpgradeWindow(BuildingInstance building) => NotifyAll("OnOpenRushBuildingUpgradeWindow", building);
    public void OpenBuyBuildingWindow(Building building) => NotifyAll("OnOpenBuyBuildingWindow", building);

    /// <summary>Whoever calls has asked whether it is for sale.</summary>
    public void BuyBuilding(Building building, Currency price) { }
    public void InvestInBuilding(BuildingInstance building, int ticks, Currency price) { }
    public void StartBuildingUpgrade(BuildingInstance building) => NotifyAll("OnStartBuildingUpgrade", building);
    public void BuildingUpgradeReady(BuildingInstance building) => NotifyAll("OnBuildingUpgradeReady", building);
    public void BuildingLevelUp(BuildingInstance building) { }
    public void FinishUpgradeWithCrystals(BuildingInstance building, Crystal price) { }
}
