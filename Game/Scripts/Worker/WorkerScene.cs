namespace NSCopperKettle.Start;

using NSWorker;

static class WorkerScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(WorkerRepository)],
        Controllers = [typeof(WorkerController)],
    };
}
