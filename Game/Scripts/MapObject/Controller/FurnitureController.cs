namespace NSMapObject;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSMap;
using NSMapObject.Save;

/// <summary>What furniture in general asks a kind of furniture. Each kind's controller makes itself known.</summary>
public interface IFurnitureKind
{
    IEnumerable<MapObjectInstance> Pieces { get; }
    IEnumerable<MapObjectInstance> PiecesInShop { get; }
    /// <summary>Pieces of the player whose rows are gone from the tables.</summary>
    IEnumerable<MapObjectInstance> MissingPieces { get; }
    /// <summary>What shows a piece of this row on the map; none when the row is of another kind.</summary>
    Type? ViewOf(string rowId);
}

/// <summary>What every kind of furniture does with its own pieces; other kinds' pieces are none of its business.</summary>
public abstract class FurnitureController<T, TInstance> : MonoController<T>, IFurnitureKind
    where T : FurnitureController<T, TInstance>, new() where TInstance : MapObjectInstance
{
    public abstract IEnumerable<MapObjectInstance> Pieces { get; }
    public abstract IEnumerable<MapObjectInstance> PiecesInShop { get; }
    public abstract IEnumerable<MapObjectInstance> MissingPieces { get; }
    public abstract Type? ViewOf(string rowId);

    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        MapObjectController.Instance.Attach(this);
        MapObjectController.Instance.Add(this);
    }

    protected virtual void Bought(TInstance piece) { }
    protected virtual void Restored(TInstance piece) { }
    protected virtual void Stored(TInstance piece) { }
    /// <summary>The piece has its new level, but still its old look.</summary>
    protected virtual void Upgraded(TInstance piece) { }

    /// <summary>It stood where there is no floor any more.</summary>
    protected virtual void LoseFloor(TInstance piece) => Stored(piece);

    [ObserverMethod]
    protected void OnGameStarted()
    {
        foreach (var piece in PiecesInShop.ToArray())
        {
            // The shop may have grown less than it had, by another table.
            if (!MapController.Instance.HasFloorFor(piece)) LoseFloor((TInstance)piece);
            if (PiecesInShop.Contains(piece)) MapObjectController.Instance.CreateMapObject(piece);
        }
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
        var (before, now) = (instance.GetValues(instance.Level - 1).Last(), instance.GetValues(instance.Level).Last());
        UIController.Instance.Upgraded(instance.PrefabId, now.SpriteId, () => LocalizationRepository.GetText(now.TextKey), $"{before.Amount}", $"{now.Amount}");
        MapObjectController.Instance.CreateMapObject(instance);
    }
}
