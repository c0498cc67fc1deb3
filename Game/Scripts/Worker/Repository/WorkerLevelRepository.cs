namespace NSWorker;

using NSCopperKettle.Repository;
using NSWorker.Model;

/// <summary>One ladder for all workers.</summary>
public sealed class WorkerLevelRepository : JsonRepository<WorkerLevelRepository, WorkerLevel>
{
    protected override string JsonFile() => "Worker/WorkerLevel.json";
}
