namespace NSBuilding;

using NSBuilding.Model;
using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>The town grows by what the shop invests. A building that has enough is built, and waits for the player to open it.</summary>
public sealed class BuildingController : MonoController<BuildingController>
{
    public Buildings Buildings => Profile.Instance.ProfileData!.Buildings;

    protected override void WhenCreated()
    {
        PlayerLevelController.Instance.Attach(this);
        GameController.Instance.Attach(this);
    }

    public void OpenBuildingsPanel() => NotifyAll("OnOpenBuildingsPanel");

    /// <summary>Opens the town and taps the plot on which it stands.</summary>
    public void VisitBuilding(string buildingId)
    {
        OpenBuildingsPanel();
        NotifyAll("OnVisitBuilding", buildingId);
    }

    public void BuildingSelected(BuildingInstance building) => NotifyAll("OnBuildingSelected", building);
    /// <summary>One of those that share a plot.</summary>
    public void SelectBuildingWithId(BuildingInstance building) => NotifyAll("OnSelectSpecificBuilding", building);
    public void MultiBuildingsSelected(List<BuildingInstance> buildings) => NotifyAll("OnMultiBuildingsSelected", buildings);
    public void OpenRushBuildingUpgradeWindow(BuildingInstance building) => NotifyAll("OnOpenRushBuildingUpgradeWindow", building);
    public void OpenBuyBuildingWindow(Building building) => NotifyAll("OnOpenBuyBuildingWindow", building);

    /// <summary>Whoever calls has asked whether it is for sale.</summary>
    public void BuyBuilding(Building building, Currency price)
    {
        if (price.Value >= 0 && CurrenciesController.Instance.Take(price)) BuildingUnlocked(Buildings.UnlockBuilding(building));
    }

    public void BuildingUnlocked(BuildingInstance building) => NotifyAll("OnBuildingUnlocked", building);

    public void InvestInBuilding(BuildingInstance building, int ticks, Currency price)
    {
        if (building.IsMaxLevel || !CurrenciesController.Instance.TakeFor(building, price)) return;
        building.Invest(ticks);
        NotifyAll("OnBuildingInvested", building, ticks);
        building.CheckStartUpgrade();
        if (building.Upgrading) SoundController.Instance.PlaySound("UpgradeBegun");
    }

    public void StartBuildingUpgrade(BuildingInstance building) => NotifyAll("OnStartBuildingUpgrade", building);
    public void BuildingUpgradeReady(BuildingInstance building) => NotifyAll("OnBuildingUpgradeReady", building);

    /// <summary>What was built is opened.</summary>
    public void BuildingLevelUp(BuildingInstance building)
    {
        if (!building.UpgradeReady) return;
        var before = building.CurrentLevel!.EffectText;
        building.LevelUp();
        UIController.Instance.Upgraded(building.GetID(), building.EffectSubject, Gain, before, building.CurrentLevel!.EffectText);
        NotifyAll("OnBuildingLevelUp", building);
        CheckUnlockNewBuildingsForFree();

        string Gain() => building.LevelEffect is MaxWorkerLevel ? LocalizationRepository.GetText("Max worker level") : building.EffectName;
    }

    public void FinishUpgradeWithCrystals(BuildingInstance building, Crystal price)
    {
        if (building.Upgrading && CurrenciesController.Instance.Take(price, building)) building.UpgradeTimer!.Complete();
    }

    public void CheckUnlockNewBuildingsForFree()
    {
        foreach (var building in BuildingRepository.Instance.GetAll(row => !Buildings.IsBuildingUnlocked(row.GetID()) && row.CanUnlockForFree))
            BuildingUnlocked(Buildings.UnlockBuilding(building));
    }

    [ObserverMethod]
    void OnInitializeControllers()
    {
        foreach (var building in Buildings.BuildingInstances) building.Reinstance();
    }

    [ObserverMethod] void OnGameStarted() => CheckUnlockNewBuildingsForFree();
    [ObserverMethod] void OnLevelUp(PlayerLevel level) => CheckUnlockNewBuildingsForFree();
}
