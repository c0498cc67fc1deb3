namespace NSCopperKettle.Model;

using NSCopperKettle.Base;

/// <summary>What the next crafting or quest slot costs.</summary>
public sealed class Slot : Model
{
    public string id = "";
    public int levelRequired, goldCost, crystalCost;

    public override string GetID() => id;
    public int LevelRequired => levelRequired;
    public Gold GoldCost => Gold.ValueOf(goldCost);
    public Crystal CrystalCost => Crystal.ValueOf(crystalCost);
}
