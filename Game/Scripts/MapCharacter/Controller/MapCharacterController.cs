namespace NSMapCharacter;

using NSCopperKettle.Base;
using NSMapCharacter.View;

/// <summary>Tells who comes to the shop's map and who leaves it.</summary>
public sealed class MapCharacterController : MonoController<MapCharacterController>
{
    public void MapCharacterCreated(MapCharacterView view) => NotifyAll("OnMapCharacterCreated", view);

    public void DestroyMapCharacterView(MapCharacterView view) => NotifyAll("OnDestroyMapCharacterView", view);
}
