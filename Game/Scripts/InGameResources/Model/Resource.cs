namespace NSResource.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class Resource : Model
{
    public string id = "", buildingId = "";
    public override string GetID() => id;
}
