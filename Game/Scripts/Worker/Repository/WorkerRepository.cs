namespace NSWorker;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSWorker.Model;

public sealed class WorkerRepository : JsonRepository<WorkerRepository, Worker>
{
    protected override string JsonFile() => "Worker/Worker.json";
}
