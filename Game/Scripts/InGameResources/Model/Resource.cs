namespace NSResource.Model;

using NSBuilding.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;

[ShownById]
public sealed class Resource : Model
{
    [TextKey] public string id = "";
    [Refers<Building>] public string buildingId = "";
    public override string GetID() => id;
}
