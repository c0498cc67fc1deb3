namespace NSWorker.Save;

using NSWorker.Model;

/// <summary>The hired workers, in the order they were hired.</summary>
public sealed class Workers
{
    [Saved] List<WorkerInstance> workers = [];

    public List<WorkerInstance> WorkerInstances => workers.FindAll(w => w.IsKnown);
    public WorkerInstance? GetWorker(string workerId) => WorkerInstances.Find(w => w.GetID() == workerId);

    public WorkerInstance UnlockWorker(Worker worker)
    {
        var instance = new WorkerInstance(worker);
        workers.Add(instance);
        return instance;
    }
}
