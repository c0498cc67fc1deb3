namespace NSBuilding.View;

using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;

/// <summary>A building, or a group to change between: what it does, and how it grows. One part of the window is there for each state.</summary>
public sealed class BuildingWindow : PanelView
{
    const int RushPrice = 10;
    /// <summary>Height of the picture's frame.</summary>
    const float Alone = 472, WithIcons = 360;

    [Authored] Label buildingName, levelText, infoText, lockedText, lockedInfo;
    [Authored] Image buildingIcon;
    [Authored] RectTransform pictureFrame;
    [Authored] SceneObject levelBadge, investButtons, rushButtons, maxLevelInfo, locked, buy, sideIconHolder;
    [Authored] BuildingEffectView values;
    [Authored] BuildingInvestView invest;
    [Authored] Label timerText;
    [Authored] Image timerFill;
    [Authored] CurrencyView rushPrice;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    [Authored] SideIconView multiSideIcon;
    readonly List<SideIconView> sideIcons = [];
    List<BuildingInstance> buildingsInstances = [];
    BuildingInstance? buildingInstance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        BuildingController.Instance.Attach(this);
    }

    [ObserverMethod] void OnBuildingSelected(BuildingInstance building) => Open([building], building);
    [ObserverMethod] void OnOpenRushBuildingUpgradeWindow(BuildingInstance building) => Open([building], building);

    [ObserverMethod]
    void OnMultiBuildingsSelected(List<BuildingInstance> buildings) =>
        Open(buildings, buildings.Where(building => building.Upgrading).MinBy(building => building.UpgradeTimer!.Remaining) ?? buildings[0]);

    void Open(List<BuildingInstance> group, BuildingInstance first)
    {
        buildingsInstances = group;
        sideIconHolder.SetActive(group.Count > 1);
        pictureFrame.SizeDelta = pictureFrame.SizeDelta with { Y = sideIconHolder.ActiveSelf ? WithIcons : Alone };
        Open();
        OnSelectSpecificBuilding(first);
    }

    /// <summary>What is ready is opened by looking at it.</summary>
    [ObserverMethod]
    void OnSelectSpecificBuilding(BuildingInstance building)
    {
        buildingInstance = building;
        if (building.UpgradeReady) BuildingController.Instance.BuildingLevelUp(building);
        else Refresh();
    }

    void Refresh()
    {
        if (buildingInstance is not { } building) return;
        var isOwned = BuildingController.Instance.Buildings.IsBuildingUnlocked(building.GetID());
        Fill(multiSideIcon, sideIcons, buildingsInstances, (icon, member) => icon.Setup(member, member == building));
        buildingName.SetLocalize(building.GetID());
        buildingIcon.LoadSprite(building.GetID());
        buildingIcon.Material = isOwned ? null : MaterialRepository.GetGrayscaleMaterial();
        levelText.Text = $"{building.Level}";
        levelBadge.SetActive(isOwned);
        infoText.Object.SetActive(isOwned);
        locked.SetActive(!isOwned);
        investButtons.SetActive(isOwned && building is { Upgrading: false, IsMaxLevel: false });
        rushButtons.SetActive(isOwned && building.Upgrading);
        maxLevelInfo.SetActive(isOwned && building.IsMaxLevel);
        characterPrefabHolder.Setup(((building.LevelEffect as MaxWorkerLevel)?.WorkerId ?? "Marlo") + "_UI");
        if (!isOwned)
        {
            values.Hide();
            ShowWhatIsMissing(building);
            return;
        }
        infoText.SetLocalize(building.LevelEffect!.GetType().Name);
        values.Setup(building);
        if (investButtons.ActiveSelf) invest.Setup(building);
        if (building.Upgrading) rushPrice.SetupMissingColor(Crystal.ValueOf(RushPrice));
    }

    /// <summary>One that costs nothing any more opens by itself at the next chance.</summary>
    void ShowWhatIsMissing(BuildingInstance building)
    {
        var missing = building.Building.UnsatisfiedPrerequisites.FirstOrDefault();
        if (building.Building.IsBuyable) lockedText.SetLocalize("ForSale");
        else if (missing == null) lockedText.SetLocalize("OpensSoon");
        else if (missing is ShopLevel level) lockedText.SetLocalize("OpensAtLevel", $"{level.Level}");
        else lockedText.SetLocalize(() => missing.RequiredText);
        lockedInfo.Object.SetActive(missing is ShopLevel);
        lockedInfo.SetLocalize("ShopAtLevel", $"{PlayerLevelController.Instance.CurrentLevel}");
        buy.SetActive(building.Building.IsBuyable);
    }

    void OnTapBuy() => BuildingController.Instance.OpenBuyBuildingWindow(buildingInstance!.Building);

    protected override void EachFrame()
    {
        if (!IsOpen || buildingInstance is not { Upgrading: true, UpgradeTimer: { } timer } building) return;
        timerText.SetLocalize(timer.Remaining);
        timerFill.FillAmount = 1 - (float)(timer.Remaining.TotalSeconds / building.Building.UpgradeTime);
    }

    // ---- what happens to it

    [ObserverMethod]
    void OnBuildingInvested(BuildingInstance building, int ticks)
    {
        if (IsOpen && building == buildingInstance) Refresh();
    }

    [ObserverMethod]
    void OnStartBuildingUpgrade(BuildingInstance building)
    {
        if (building == buildingInstance) Close();
    }

    [ObserverMethod]
    void OnBuildingUpgradeReady(BuildingInstance building)
    {
        if (building == buildingInstance) Close();
    }

    [ObserverMethod]
    void OnBuildingLevelUp(BuildingInstance building)
    {
        if (IsOpen && building == buildingInstance) Refresh();
    }

    /// <summary>One of the group was bought.</summary>
    [ObserverMethod]
    void OnBuildingUnlocked(BuildingInstance building)
    {
        if (!IsOpen || building != buildingInstance) return;
        buildingsInstances = [.. buildingsInstances.Select(member => member == building ? building : member)];
        OnSelectSpecificBuilding(building);
    }

    void OnTapRush() => BuildingController.Instance.FinishUpgradeWithCrystals(buildingInstance!, Crystal.ValueOf(RushPrice));

    /// <summary>Back to the town.</summary>
    protected override void OnTapClose() => Close();
}
