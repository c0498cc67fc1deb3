namespace NSWorker.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSWorker.Model;

/// <summary>The workshops' people: those who work for the shop, those who would, and those of workshops that aren't open yet.</summary>
public sealed class WorkersPanel : UIView
{
    [Authored] WorkerWindow workerWindow;
    readonly List<WorkerWindow> workerWindowList = [];

    public override void Show()
    {
        base.Show();
        var workers = WorkerController.Instance.Workers;
        // Those who work here in the order in which they came.
        var known = workers.WorkerInstances.Select(worker => WorkerRepository.Instance.GetByID(worker.GetID())).OfType<Worker>();
        var others = WorkerRepository.Instance.GetAll(row => workers.GetWorker(row.GetID()) == null).OrderBy(row => !row.Building.IsBuyable);
        Fill(workerWindow, workerWindowList, known.Concat(others), (card, row) =>
        {
            if (workers.GetWorker(row.GetID()) is { } worker) card.SetupActive(worker, OpenSoon.Say);
            else if (row.Building.IsBuyable) card.SetupReadyToBuy(row);
            else card.SetupInactive(row);
        });
    }
}
