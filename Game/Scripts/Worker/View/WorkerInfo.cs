namespace NSWorker.View;

using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSCraft;
using NSCraft.View;
using NSTutorial.View;
using NSWorker.Save;

/// <summary>A hired worker: what she is good at, and how she gets better.</summary>
public sealed class WorkerInfo : PanelView
{
    [Authored] Label workerName, workerLevel, workerExperience, buildingName, title, workerInfo, currentBonus, nextBonus;
    [Authored] Slider workerExperienceSlider;
    [Authored] SceneObject arrows, next, invest;
    [Authored] ScrollView pieces;
    [Authored] BlueprintInfoCard blueprintInfoCard;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    [Authored] TooltipItem tooltipItem;
    readonly List<BlueprintInfoCard> blueprintInfoCards = [];
    WorkerInstance? workerInstance;

    static List<WorkerInstance> All => WorkerController.Instance.Workers.WorkerInstances;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        WorkerController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnShowWorkerInfo(WorkerInstance worker)
    {
        if (!IsOpen || worker != workerInstance) characterPrefabHolder.Setup(worker.GetID() + "_UI");
        workerInstance = worker;
        Open();
        var known = CraftController.Instance.Craft.Blueprints.Select(holder => holder.Blueprint).OfType<NSCraft.Model.Blueprint>();
        Fill(blueprintInfoCard, blueprintInfoCards, known.Where(row => row.RequiredWorkers.Exists(needed => needed.GetID() == worker.GetID())), (card, row) => card.Setup(row));
        pieces.VerticalPosition = 1;
        workerName.SetLocalize(worker.GetID());
        workerLevel.Text = $"{worker.Level}";
        buildingName.SetLocalize(worker.Worker.BuildingId);
        title.SetLocalize(worker.GetID() + "_Title");
        workerInfo.SetLocalize(worker.GetID() + "_info");
        arrows.SetActive(All.Count > 1);
        tooltipItem.Ask(worker.GetLimitText);
        currentBonus.Text = worker.WorkerLevel.CraftingSpeedBonusText;
        next.SetActive(!worker.IsMaxLevel);
        invest.SetActive(!worker.IsMaxLevel);
        nextBonus.Text = worker.NextWorkerLevel?.CraftingSpeedBonusText ?? "";
        if (worker.Progress is var (gained, needed))
        {
            workerExperienceSlider.Value = (float)gained / needed;
            workerExperience.SetLocalize("WorkerXp", $"{gained}", $"{needed}");
            return;
        }
        workerExperienceSlider.Value = 1;
        workerExperience.SetLocalize("MAX");
    }

    void OnTapNextWorker() => Turn(1);
    void OnTapPreviousWorker() => Turn(-1);
    void Turn(int by) => OnShowWorkerInfo(All[(All.IndexOf(workerInstance!) + by + All.Count) % All.Count]);

    void OnTapInvestInWorkshop()
    {
        if (OpenSoon.Refuses<TutorialLockButtonTown>()) return;
        var town = BuildingController.Instance;
        UIController.Instance.ShowMainScreen();
        town.OpenBuildingsPanel();
        if (town.Buildings.GetBuilding(workerInstance!.Worker.BuildingId) is not { } workshop) return;
        if (workshop.Upgrading) town.OpenRushBuildingUpgradeWindow(workshop);
        else if (workshop.UpgradeReady) town.BuildingLevelUp(workshop);
        else town.BuildingSelected(workshop);
    }

    /// <summary>Back to the others.</summary>
    protected override void OnTapClose() => Close();
}
