namespace NSBuilding;

using NSBuilding.Model;
using NSCopperKettle.Repository;

public sealed class BuildingTicksRepository : JsonRepository<BuildingTicksRepository, BuildingTicks>
{
    protected override string JsonFile() => "Building/BuildingTicks.json";
    /// <summary>Beyond the last row its price goes on.</summary>
    public BuildingTicks? GetBuildingTicksByTicks(int ticks) => GetFirst(row => row.Ticks.InRange(ticks)) ?? GetLast();
}
