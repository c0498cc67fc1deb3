namespace NSBuilding;

using NSBuilding.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class BuildingRepository : JsonRepository<BuildingRepository, Building>
{
    protected override string JsonFile() => "Building/Building.json";
}
