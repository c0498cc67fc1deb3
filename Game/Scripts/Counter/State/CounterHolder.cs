namespace NSCounter.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSMapObject.Save;

/// <summary>The shop counter. There is one, and it is always in the shop.</summary>
public sealed class CounterHolder : MapObjectLevelInstance
{
    CounterHolder() { }
    public CounterHolder(Tile origin) : base("Counter", origin) { }
}
