namespace NSWorker.Save;

using NSWorker.Model;

/// <summary>The hired workers, in the order they were hired.</summary>
public sealed class Workers
{
    [Saved] List<WorkerInstance> workers = [];

    public List<WorkerInstance> WorkerInstances => [.. workers];
    public WorkerInstance? GetWorker(string workerId) => workers.Find(w => w.GetID() == workerId);

    public WorkerInstance UnlockWorker(Worker worker)
    {
        var instance = new WorkerInstance(worker);
        workers.Add(instance);
        return instance;
    }
}
