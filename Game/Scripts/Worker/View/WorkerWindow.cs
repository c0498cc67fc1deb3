namespace NSWorker.View;

using System.Globalization;
using NSBuilding;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSWorker.Model;
using NSWorker.Save;

/// <summary>A worker's card.</summary>
public sealed class WorkerWindow : CharacterCard
{
    [Authored] Label workerName, title, level, bonusText, experienceText, levelRequired;
    [Authored] Slider experienceSlider;
    [Authored] CurrencyView goldPrice;
    [Authored] SceneObject active, readyToBuy, inactive;

    public void SetupActive(WorkerInstance worker, Action tap)
    {
        Setup(worker.Worker, tap, true, active);
        level.Text = worker.Level.ToString(CultureInfo.InvariantCulture);
        bonusText.Text = worker.WorkerLevel.CraftingSpeedBonusText;
        if (worker.Progress is var (gained, needed))
        {
            experienceSlider.Value = (float)gained / needed;
            experienceText.SetLocalize("WorkerXp", $"{gained}", $"{needed}");
            return;
        }
        experienceSlider.Value = 1;
        if (!worker.IsMaxLevel && LiftingLevel(worker) is { } lifting)
            experienceText.SetLocalize(() => LocalizationRepository.GetText("RequiresLevel", LocalizationRepository.GetText(worker.Worker.BuildingId), $"{lifting}"));
        else experienceText.SetLocalize("MAX");
    }

    /// <summary>The level of her workshop that lets her go on.</summary>
    static int? LiftingLevel(WorkerInstance worker) =>
        Array.Find(worker.Worker.Building.buildingLevels, row => row.Property is MaxWorkerLevel limit && limit.MaxLevel > worker.Level)?.LevelNumber;

    public void SetupReadyToBuy(Worker worker)
    {
        Setup(worker, () =>
        {
            UIController.Instance.ShowMainScreen();
            BuildingController.Instance.OpenBuildingsPanel();
            BuildingController.Instance.OpenBuyBuildingWindow(worker.Building);
        }, true, readyToBuy);
        goldPrice.SetupMissingColor(worker.Building.GoldCost);
    }

    public void SetupInactive(Worker worker)
    {
        Setup(worker, null, false, inactive);
        levelRequired.SetLocalize("AtLevel", $"{worker.Building.LevelRequired}");
    }

    void Setup(Worker worker, Action? tap, bool isHere, SceneObject part)
    {
        Setup(worker.GetID(), tap, isHere, part);
        workerName.SetLocalize(worker.GetID());
        title.SetLocalize(worker.GetID() + "_Title");
    }
}
