namespace NSBuilding.Save;

using NSBuilding.Model;
using NSCopperKettle.Model;

/// <summary>The unlocked town buildings, in the order they were unlocked.</summary>
public sealed class Buildings
{
    [Saved] List<BuildingInstance> buildings = [];

    public BuildingInstance UnlockBuilding(Building building)
    {
        var instance = new BuildingInstance(building);
        buildings.Add(instance);
        return instance;
    }

    public BuildingInstance? GetBuilding(string id) => buildings.Find(b => b.GetID() == id);

    IEnumerable<T> Effects<T>() => buildings.Select(b => b.LevelEffect).OfType<T>();

    public int GetHeroTypeMaxLevel(string heroTypeId) => Effects<MaxHeroTypeLevel>().First(e => e.HeroTypeId == heroTypeId).MaxLevel;
    public int GetWorkerMaxLevel(string workerId) => Effects<MaxWorkerLevel>().First(e => e.WorkerId == workerId).MaxLevel;
    public float GetResourceProductionTime(string resourceId) =>
        Effects<Production>().First(e => e.ResourceId == resourceId).ProductionSpeed;
}
