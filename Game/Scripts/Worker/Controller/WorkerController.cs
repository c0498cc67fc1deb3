namespace NSWorker;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSWorker.Save;

public sealed class WorkerController : MonoController<WorkerController>
{
    public Workers Workers => Profile.Instance.ProfileData!.Workers;

    public void WorkerLevelUp(WorkerInstance worker) => NotifyAll("OnWorkerLevelUp", worker);
    public void ShowRequiredWorkerPanel() => NotifyAll("OnShowRequiredWorkerPanel");
}
