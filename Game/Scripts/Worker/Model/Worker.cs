namespace NSWorker.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

[ShownById(HasPicture = false)]
public sealed class Worker : Model
{
    public string id = "";
    public override string GetID() => id;
}
