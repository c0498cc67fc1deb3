namespace NSWorker.Save;

using NSCopperKettle.Base;
using NSWorker.Model;

public sealed class Workers
{
    [Saved] List<WorkerInstance> workers = [];

    public WorkerInstance UnlockWorker(Worker worker)
    {
        var instance = new WorkerInstance(worker);
        workers.Add(instance);
        return instance;
    }
}

public sealed class WorkerInstance : Model
{
    [Saved] string id = "";
    [Saved] int level;
    [Saved] float xp;

    WorkerInstance() { }

    public WorkerInstance(Worker worker)
    {
        id = worker.GetID();
        level = 1;
    }

    public override string GetID() => id;
    public int Level => level;
}
