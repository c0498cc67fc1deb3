namespace NSMapObject.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>The one furniture upgrade that can run at a time.</summary>
public sealed class MapObjectUpgradeHolder
{
    [Saved] string? mapObjectInstanceId;
    [Saved] string? mapObjectId;
    [Saved] long upgradeTime;
    [Saved] Timer? upgradeTimer;
    [Saved] bool upgradeReady;
}
