namespace NSWorker;

using NSBuilding;
using NSBuilding.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSCraft;
using NSCraft.Save;
using NSWorker.Save;

/// <summary>Workers come with their workshops, and learn by what they make.</summary>
public sealed class WorkerController : MonoController<WorkerController>
{
    public Workers Workers => Profile.Instance.ProfileData!.Workers;

    protected override void WhenCreated()
    {
        CraftController.Instance.Attach(this);
        BuildingController.Instance.Attach(this);
    }

    public void WorkerUnlocked(WorkerInstance worker) => NotifyAll("OnWorkerUnlocked", worker);
    public void WorkerLevelUp(WorkerInstance worker) => NotifyAll("OnWorkerLevelUp", worker);
    public void ShowWorkerInfo(WorkerInstance worker) => NotifyAll("OnShowWorkerInfo", worker);
    public void ShowRequiredWorkerPanel() => NotifyAll("OnShowRequiredWorkerPanel");

    [ObserverMethod]
    void OnBuildingUnlocked(BuildingInstance building)
    {
        if (WorkerRepository.Instance.GetFirst(row => row.BuildingId == building.GetID()) is { } row) WorkerUnlocked(Workers.UnlockWorker(row));
    }

    /// <summary>All who are needed for it share; the share of somebody who isn't hired is lost.</summary>
    [ObserverMethod]
    void OnCraftedBlueprintPickup(CraftedBlueprint crafted)
    {
        var needed = crafted.Blueprint.RequiredWorkers;
        foreach (var worker in needed) Workers.GetWorker(worker.GetID())?.AddXP((float)crafted.Blueprint.WorkerXP / needed.Count);
    }
}
