namespace NSBuilding.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>What an investment costs, after so many of them.</summary>
public sealed class BuildingTicks : Model
{
    public string tier = "";
    public IntRange ticks = new();
    public int goldPrice, crystalPrice;

    public override string GetID() => tier;
    public IntRange Ticks => ticks;
    public Gold GoldPrice => Gold.ValueOf(goldPrice);
    public Crystal CrystalPrice => Crystal.ValueOf(crystalPrice);
}
