namespace NSDiary.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class Gift : Model
{
    public string id = "";
    public override string GetID() => id;
}
