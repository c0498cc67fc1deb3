namespace NSWorker.View;

using System.Globalization;
using NSBuilding;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSTutorial.View;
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
        experienceText.SetLocalize(() => worker.GetLimitText() is { Length: > 0 } limit ? limit : LocalizationRepository.GetText("MAX"));
    }

    public void SetupReadyToBuy(Worker worker)
    {
        Setup(worker, () =>
        {
            if (OpenSoon.Refuses<TutorialLockButtonTown>()) return;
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
