namespace NSMapObject.Model;

using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;

/// <summary>Base row of every furniture level. Its costs and time are those of reaching it.</summary>
public class MapObjectLevel
{
    [Saved] int merchantLevel, width, height, goldCost, crystalCost, upgradeTime;

    /// <summary>Player level from which gold can pay for it.</summary>
    public int MerchantLevel => merchantLevel;
    public int Width => width;
    public int Height => height;
    public Gold GoldCost => Gold.ValueOf(goldCost);
    public Crystal CrystalCost => Crystal.ValueOf(crystalCost);
    /// <summary>Seconds.</summary>
    public int UpgradeTime => upgradeTime;
    public TileGrid TileGrid => new(width, height);
}
