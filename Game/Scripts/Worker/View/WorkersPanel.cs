namespace NSWorker.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>The workshops' people: those who work for the shop, those who would, and those of workshops that aren't open yet.</summary>
public sealed class WorkersPanel : UIView
{
    [Authored] WorkerWindow workerWindow;
    readonly List<WorkerWindow> workerWindowList = [];

    WorkerWindow Next => GetOrCreateItem(workerWindow, workerWindowList);

    public override void Show()
    {
        base.Show();
        foreach (var card in workerWindowList) card.Hide();
        var workers = WorkerController.Instance.Workers;
        foreach (var worker in workers.WorkerInstances)
            if (WorkerRepository.Instance.GetByID(worker.GetID()) != null) Next.SetupActive(worker, OpenSoon.Say);
        var others = WorkerRepository.Instance.GetAll(row => workers.GetWorker(row.GetID()) == null);
        foreach (var row in others.Where(row => row.Building.IsBuyable)) Next.SetupReadyToBuy(row);
        foreach (var row in others.Where(row => !row.Building.IsBuyable)) Next.SetupInactive(row);
    }
}
