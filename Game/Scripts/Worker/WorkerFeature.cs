namespace NSCopperKettle.Start;

using NSWorker;

static class WorkerFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(WorkerRepository), typeof(WorkerLevelRepository)],
        Controllers = [typeof(WorkerController)],
        NewGame = profile => profile.Workers.UnlockWorker(WorkerRepository.Instance.GetByID("Ember")!),
    };
}
