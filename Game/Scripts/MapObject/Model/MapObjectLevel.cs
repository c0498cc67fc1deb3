namespace NSMapObject.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>Base row of every furniture level.</summary>
public class MapObjectLevel
{
    public int merchantLevel, width, height, goldCost, crystalCost, upgradeTime;
}
