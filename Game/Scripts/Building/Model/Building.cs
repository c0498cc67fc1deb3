namespace NSBuilding.Model;

using NSCopperKettle.Model;

[ShownById]
public sealed class Building : PrerequisiteModel
{
    public int goldCost, crystalCost;
    public float tierMultiplier;
    public double upgradeTime;
    public LevelProperty[] buildingLevels = [];

    public Gold GoldCost => Gold.ValueOf(goldCost);
    public Crystal CrystalCost => Crystal.ValueOf(crystalCost);
    public double UpgradeTime => upgradeTime;
    public float TierMultiplier => tierMultiplier;
    public List<LevelProperty> BuildingLevels => [.. buildingLevels];
    public bool CanUnlockForFree => CanUnlock && goldCost <= 0 && crystalCost <= 0;
    /// <summary>For sale to this player. What costs nothing opens by itself.</summary>
    public bool IsBuyable => CanUnlock && (goldCost > 0 || crystalCost > 0);
    /// <summary>The shop's level from which it is for sale.</summary>
    public int LevelRequired => Prerequisites.OfType<ShopLevel>().FirstOrDefault()?.Level ?? 1;

    public LevelProperty? GetBuildingLevel(int level) => Array.Find(buildingLevels, row => row.LevelNumber == level);
}
