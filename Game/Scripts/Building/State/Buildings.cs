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

    public BuildingInstance? GetBuilding(string id) => BuildingInstances.Find(b => b.GetID() == id);

    /// <summary>One whose row is gone from the table is kept for the day it returns.</summary>
    public List<BuildingInstance> BuildingInstances => buildings.FindAll(b => b.IsKnown);
    public bool IsBuildingUnlocked(string buildingId) => GetBuilding(buildingId) != null;
    public BuildingInstance? GetBuildingByHeroType(string heroTypeId) =>
        BuildingInstances.Find(b => b.LevelEffect is MaxHeroTypeLevel effect && effect.HeroTypeId == heroTypeId);
    public int GetHeroBuildingNextLevel(string heroTypeId) => (GetBuildingByHeroType(heroTypeId)?.Level ?? 0) + 1;

    IEnumerable<T> Effects<T>() => BuildingInstances.Select(b => b.LevelEffect).OfType<T>();

    /// <summary>Whoever has no building of her own is held back by none.</summary>
    public int GetHeroTypeMaxLevel(string heroTypeId) =>
        Effects<MaxHeroTypeLevel>().FirstOrDefault(e => e.HeroTypeId == heroTypeId)?.MaxLevel ?? int.MaxValue;

    public int GetWorkerMaxLevel(string workerId) =>
        Effects<MaxWorkerLevel>().FirstOrDefault(e => e.WorkerId == workerId)?.MaxLevel ?? int.MaxValue;

    /// <summary>Seconds for one unit; infinity when nobody produces it.</summary>
    public float GetResourceProductionTime(string resourceId) =>
        Effects<Production>().FirstOrDefault(e => e.ResourceId == resourceId)?.ProductionSpeed ?? float.PositiveInfinity;
}
