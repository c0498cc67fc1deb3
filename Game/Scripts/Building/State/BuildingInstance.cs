namespace NSBuilding.Save;

using NSBuilding.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;

public sealed class BuildingInstance : Model
{
    [Saved] string id = "";
    [Saved] int level;
    [Saved] int ticks;
    [Saved] Timer? upgradeTimer;
    Building? building;

    BuildingInstance() { }

    public BuildingInstance(Building building)
    {
        id = building.GetID();
        level = 1;
        this.building = building;
    }

    public override string GetID() => id;
    public int Level => level;
    public Building Building => building ??= BuildingRepository.Instance.GetByID(id)!;
    public LevelProperty? CurrentLevel => Building.GetLevel(level);
    public Property? LevelEffect => CurrentLevel?.Property;
}
