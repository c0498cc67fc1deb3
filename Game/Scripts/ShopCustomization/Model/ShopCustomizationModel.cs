namespace NSShopCustomization.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A design for the shop's floor or for its walls.</summary>
public sealed class ShopCustomizationModel : Model
{
    public const string Floor = "Floor", WallFrame = "WallFrame";

    public string id = "", type = "";
    /// <summary>Needed to buy it; below 0 it is only ever a reward.</summary>
    [AtLeast(-1)] public int merchantLevel;
    public int goldCost, crystalCost;

    public override string GetID() => id;
    /// <summary>Its picture on a card: one piece of a wall is too narrow to be known.</summary>
    public string SampleId => type == Floor ? id : "Room" + id;
    /// <summary>Never both.</summary>
    public Currency Price => goldCost > 0 ? Gold.ValueOf(goldCost) : Crystal.ValueOf(crystalCost);
}
