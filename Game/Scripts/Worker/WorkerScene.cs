namespace NSCopperKettle.Start;

using NSWorker;

static class WorkerScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(WorkerRepository), typeof(WorkerLevelRepository)],
        Controllers = [typeof(WorkerController)],
    };
}
