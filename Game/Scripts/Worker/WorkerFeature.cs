namespace NSCopperKettle.Start;

using NSWorker;
using NSWorker.View;

static class WorkerFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(WorkerRepository), typeof(WorkerLevelRepository)],
        Controllers = [typeof(WorkerController)],
        OnMap = [typeof(PassersBy)],
        Views = [(ScreenLayer.Hud, "WorkerXpInfo"), (ScreenLayer.Windows, "WorkerInfo"), (ScreenLayer.Popups, "WorkerLevelUp")],
        NewGame = profile => profile.Workers.UnlockWorker(WorkerRepository.Instance.GetByID("Ember")!),
    };
}
