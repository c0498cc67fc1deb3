namespace NSMap.View;

using NSAddressables;
using NSCopperKettle.Base;
using NSMapCharacter;
using NSMapCharacter.View;

/// <summary>
/// Those of one kind who are on the shop's map or on their way to it. A kind hears who is sent, and says what they do there.
/// </summary>
public abstract class MapGuests<T> : MonoSingleton<T> where T : MapGuests<T>, new()
{
    readonly HashSet<string> here = [];

    public int Count => here.Count;
    public bool IsHere(string id) => here.Contains(id);

    /// <summary>She counts from now on, though her figure comes later; one that never comes takes nobody's place.</summary>
    /// <param name="begin">Gets her figure, at the beginning of a way to the shop.</param>
    protected void Bring(string id, string prefabId, Action<MapCharacterView, ShopPath> begin)
    {
        here.Add(id);
        AddressablesController.Instance.GetPrefab(prefabId, template =>
        {
            if (!IsAlive || template == null) return;
            var path = MapView.Instance.ActiveShopPaths.PickRandom()!;
            var walker = MapView.Instance.Put(template, path.SpawnPosition).Require<MapCharacterView>();
            walker.OnDestroyAction += () => here.Remove(id);
            begin(walker, path);
            // Who finds no place is gone again.
            if (walker.IsAlive) MapCharacterController.Instance.MapCharacterCreated(walker);
        }, () => here.Remove(id));
    }
}
