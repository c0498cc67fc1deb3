namespace NSWorker;

using NSCopperKettle.Repository;
using NSWorker.Model;

public sealed class WorkerRepository : JsonRepository<WorkerRepository, Worker>
{
    protected override string JsonFile() => "Worker/Worker.json";
}
