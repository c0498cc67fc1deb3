namespace NSBuilding.View;

using System.Collections;
using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;

/// <summary>
/// A plot of the town: one building, or several that share it. The plate below tells name and level, the bubble above what
/// happens there.
/// </summary>
public abstract class PlotView : UIView
{
    [Authored] SceneObject levelBadge, maxLevel, locked, progress, upgrade, running, ready, hireMe, gap, plate;
    [Authored] Label plotName, levelText, timerText;
    [Authored] Image levelFill, upgradeFill, face;
    Action? tapAction;
    Routine? filling;

    protected static Buildings Buildings => BuildingController.Instance.Buildings;

    protected override void WhenCreated() => BuildingController.Instance.Attach(this);
    protected override void WhenEnabled() => Setup();

    protected abstract void Setup();

    protected abstract bool Has(string buildingId);

    public void OnTapBuilding() => tapAction?.Invoke();

    [ObserverMethod]
    protected void OnVisitBuilding(string buildingId)
    {
        if (Has(buildingId)) Visit(buildingId);
    }

    protected virtual void Visit(string buildingId) => OnTapBuilding();

    // ---- what is seen

    /// <summary>What isn't open yet is a pale shape.</summary>
    protected static void ShowOwned(Image picture, bool isOwned)
    {
        picture.Material = isOwned ? null : MaterialRepository.GetGrayscaleMaterial();
        picture.Color = Color.White.WithAlpha(isOwned ? 1 : 0.65f);
    }

    protected void Show(string nameKey, Action? tap, BuildingInstance? level = null, bool isLocked = false)
    {
        plotName.SetLocalize(nameKey);
        tapAction = tap;
        filling?.Stop();
        foreach (var part in (SceneObject[])[upgrade, hireMe, maxLevel, progress]) part.SetActive(false);
        plate.SetActive(true);
        levelBadge.SetActive(level != null);
        locked.SetActive(isLocked);
        gap.SetActive(level == null && !isLocked);
        if (level != null) levelText.Text = $"{level.Level}";
    }

    protected void ShowMaxLevel()
    {
        levelText.Text = "";
        maxLevel.SetActive(true);
    }

    protected void ShowProgress(BuildingInstance building)
    {
        var (done, needed) = building.Progress;
        progress.SetActive(needed > 0);
        levelFill.FillAmount = needed > 0 ? (float)done / needed : 0;
    }

    protected void ShowReady()
    {
        filling?.Stop();
        ShowBubble(isReady: true);
    }

    protected void ShowUpgrade(BuildingInstance building)
    {
        ShowBubble(isReady: false);
        filling?.Stop();
        if (Object.Active) filling = Run(Fill(building));
    }

    void ShowBubble(bool isReady)
    {
        upgrade.SetActive(true);
        running.SetActive(!isReady);
        ready.SetActive(isReady);
    }

    IEnumerator Fill(BuildingInstance building)
    {
        while (building.Upgrading)
        {
            var left = building.UpgradeTimer!.Remaining;
            upgradeFill.FillAmount = 1 - (float)(left.TotalSeconds / building.Building.UpgradeTime);
            timerText.SetLocalize(left);
            yield return null;
        }
        upgradeFill.FillAmount = 1;
    }

    protected void ShowHire(string? worker)
    {
        plate.SetActive(false);
        hireMe.SetActive(true);
        face.LoadSprite(worker + "_Bust");
    }

    [ObserverMethod] protected void OnBuildingUnlocked(BuildingInstance building) => Grow(building);
    [ObserverMethod] protected void OnBuildingLevelUp(BuildingInstance building) => Grow(building);
    [ObserverMethod] protected void OnBuildingInvested(BuildingInstance building, int ticks) => Setup();
    [ObserverMethod] protected void OnStartBuildingUpgrade(BuildingInstance building) => Setup();
    [ObserverMethod] protected void OnBuildingUpgradeReady(BuildingInstance building) => Setup();

    void Grow(BuildingInstance building)
    {
        Setup();
        if (Object.Active && Has(building.GetID())) Celebration.Instance.Show(Rect, "TownGrows");
    }
}
