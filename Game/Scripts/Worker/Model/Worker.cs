namespace NSWorker.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class Worker : Model
{
    public string id = "";
    public override string GetID() => id;
}
