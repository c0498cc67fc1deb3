namespace NSCopperKettle.Save;

/// <summary>Instances of one kind: those that stand in the shop and those stored away.</summary>
public class ShopHolder<T> where T : notnull
{
    [Saved] protected List<T> inShop = [];
    [Saved] protected List<T> outOfShop = [];

    public List<T> InShop => [.. inShop.Where(IsKnown)];
    public List<T> OutOfShop => [.. outOfShop.Where(IsKnown)];
    public List<T> All => [.. InShop.Union(OutOfShop)];

    /// <summary>Others are kept, but nobody sees them.</summary>
    protected virtual bool IsKnown(T instance) => true;

    public void AddToShop(T instance) => inShop.AddUnique(instance);
    public void RemoveFromShop(T instance) => inShop.Remove(instance);
    public void AddToOutOfShop(T instance) => outOfShop.AddUnique(instance);
    public void RemoveOutOfShop(T instance) => outOfShop.Remove(instance);

    public void MoveOutOfShop(T instance)
    {
        RemoveFromShop(instance);
        AddToOutOfShop(instance);
    }

    public void MoveInShop(T instance)
    {
        RemoveOutOfShop(instance);
        AddToShop(instance);
    }
}
