namespace NSBuilding.Model;

using NSCopperKettle.Model;

[ShownById]
public sealed class Building : PrerequisiteModel
{
    public int goldCost, crystalCost;
    public float tierMultiplier;
    public double upgradeTime;
    public LevelProperty[] buildingLevels = [];

    public LevelProperty? GetLevel(int level) => Array.Find(buildingLevels, row => row.LevelNumber == level);
}
