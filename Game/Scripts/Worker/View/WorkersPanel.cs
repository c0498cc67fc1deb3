namespace NSWorker.View;

using NSBuilding;
using NSBuilding.Save;
using NSCopperKettle.Base;
using NSWorker.Model;
using NSWorker.Save;

/// <summary>The workshops' people: those who work for the shop, those who would, and those of workshops that aren't open yet.</summary>
public sealed class WorkersPanel : UIView
{
    [Authored] WorkerWindow workerWindow;
    readonly List<WorkerWindow> workerWindowList = [];

    protected override void WhenCreated() => BuildingController.Instance.Attach(this);

    public void OpenWorkerInfo(WorkerInstance worker) => WorkerController.Instance.ShowWorkerInfo(worker);

    [ObserverMethod] void OnBuildingUnlocked(BuildingInstance building) => Refresh();
    [ObserverMethod] void OnBuildingLevelUp(BuildingInstance building) => Refresh();

    void Refresh()
    {
        if (Object.Active) Show();
    }

    public override void Show()
    {
        base.Show();
        var workers = WorkerController.Instance.Workers;
        // Those who work here in the order in which they came.
        var known = workers.WorkerInstances.Select(worker => WorkerRepository.Instance.GetByID(worker.GetID())).OfType<Worker>();
        var others = WorkerRepository.Instance.GetAll(row => workers.GetWorker(row.GetID()) == null).OrderBy(row => !row.Building.IsBuyable);
        Fill(workerWindow, workerWindowList, known.Concat(others), (card, row) =>
        {
            if (workers.GetWorker(row.GetID()) is { } worker) card.SetupActive(worker, () => OpenWorkerInfo(worker));
            else if (row.Building.IsBuyable) card.SetupReadyToBuy(row);
            else card.SetupInactive(row);
        });
    }
}
