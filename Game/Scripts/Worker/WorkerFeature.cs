namespace NSCopperKettle.Start;

using NSWorker;

static class WorkerFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(WorkerRepository), typeof(WorkerLevelRepository)],
        Controllers = [typeof(WorkerController)],
        Views = [(ScreenLayer.Hud, "WorkerXpInfo"), (ScreenLayer.Windows, "WorkerInfo"), (ScreenLayer.Popups, "WorkerLevelUp")],
        NewGame = profile => profile.Workers.UnlockWorker(WorkerRepository.Instance.GetByID("Ember")!),
    };
}
