namespace NSMapObject;

using NSCopperKettle.Base;
using NSMapObject.Save;

/// <summary>What every kind of furniture does with its own pieces; other kinds' pieces are none of its business.</summary>
public abstract class FurnitureController<T, TInstance> : MonoController<T>
    where T : FurnitureController<T, TInstance>, new() where TInstance : MapObjectInstance
{
    protected abstract IEnumerable<TInstance> PiecesInShop { get; }

    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        MapObjectController.Instance.Attach(this);
    }

    protected virtual void Bought(TInstance piece) { }
    protected virtual void Restored(TInstance piece) { }
    protected virtual void Stored(TInstance piece) { }
    /// <summary>The piece has its new level, but still its old look.</summary>
    protected virtual void Upgraded(TInstance piece) { }

    [ObserverMethod]
    protected void OnGameStarted()
    {
        foreach (var piece in PiecesInShop) MapObjectController.Instance.CreateMapObject(piece);
    }

    [ObserverMethod]
    protected void OnBuyMapObject(MapObjectInstance instance)
    {
        if (instance is TInstance piece) Bought(piece);
    }

    [ObserverMethod]
    protected void OnRestoreMapObject(MapObjectInstance instance)
    {
        if (instance is TInstance piece) Restored(piece);
    }

    [ObserverMethod]
    protected void OnMapObjectStored(MapObjectInstance instance)
    {
        if (instance is TInstance piece) Stored(piece);
    }

    [ObserverMethod]
    protected void OnMapObjectUpgraded(MapObjectLevelInstance instance)
    {
        if (instance is not TInstance piece) return;
        instance.LevelUp();
        Upgraded(piece);
        MapObjectController.Instance.CreateMapObject(instance);
    }
}
