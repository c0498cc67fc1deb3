namespace NSDecoration.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;

/// <summary>Furniture that only pleases the eye.</summary>
[ShownById]
public sealed class Decoration : Model
{
    public string id = "";
    public int merchantLevel, width, height, goldCost, crystalCost;

    public override string GetID() => id;
    /// <summary>Player level from which it is for sale; when it is 0 or less, only to those who were given one.</summary>
    public int MerchantLevel => merchantLevel;
    public Gold GoldCost => Gold.ValueOf(goldCost);
    public Crystal CrystalCost => Crystal.ValueOf(crystalCost);
    public Currency Price => goldCost > 0 ? GoldCost : CrystalCost;
    public TileGrid TileGrid => new(width, height);
}
