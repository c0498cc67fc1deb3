namespace NSMapObject;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>The hub through which furniture enters the shop, moves, turns and goes into storage.</summary>
public sealed class MapObjectController : MonoController<MapObjectController>;
