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
    public LevelProperty? NextLevel => Building.GetLevel(level + 1);
    public bool IsMaxLevel => NextLevel == null;
    public int Ticks => ticks;
    public Timer? UpgradeTimer => upgradeTimer;
    public bool Upgrading => upgradeTimer is { Completed: false };
    public bool UpgradeReady => upgradeTimer is { Completed: true };

    public void Invest(int n) { }
    public void CheckStartUpgrade() { }
    public void LevelUp() { }
    public void Reinstance() { }
}
