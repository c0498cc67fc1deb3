namespace NSBuilding;

using NSBuilding.Model;
using NSCopperKettle.Repository;

public sealed class BuildingRepository : JsonRepository<BuildingRepository, Building>
{
    protected override string JsonFile() => "Building/Building.json";
}
