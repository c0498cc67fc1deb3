/*
 * Holds the player's goods as one bag and swaps that bag for the new one each change returns.
 * Taking is checked against the bag first, because the bag itself does not refuse too large an
 * amount. A caller that keeps a bag from here therefore keeps a snapshot, not the live goods.
 */
namespace NSCopperKettle.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>Counted goods of the player.</summary>
public abstract class Storage<TBag, TStack, TItem> : Model
    where TBag : Bag<TStack, TItem, TBag>, new() where TStack : Stack<TItem, TStack>, new()
{
    [Saved] TBag bag = new();

    public TBag Bag => bag;
    public List<TStack> GetAllStacks() => bag.Stacks.FindAll(IsKnown);
    public long Count() => GetAllStacks().Sum(stack => stack.Amount);
    /// <summary>What the tables no longer have is kept, but neither seen nor counted.</summary>
    protected virtual bool IsKnown(TStack stack) => true;
    /// <summary>
    /// Asks the bag directly, so the IsKnown filter of the total does not apply here.
    /// </summary>
    public long Count(TItem model) => bag.Find(model)?.Amount ?? 0;
    /// <summary>The item was held once, even if none is left.</summary>
    public bool IsUnlocked(TItem model) => bag.Find(model) != null;

    public void Put(TItem model) => Put(model, 1);
    public void Put(TItem model, long amount) => Put(Of(model, amount));
    public void Put(TStack stack) => bag = bag.Put(stack);
    public void Put(TBag other) => bag = bag.Put(other);

    public bool Take(TItem model) => Take(model, 1);
    /// <summary>
    /// Zero succeeds without looking at the bag; otherwise a free cost would fail for an item that
    /// has no stack.
    /// </summary>
    public bool Take(TItem model, long amount) => amount == 0 || Take(Of(model, amount));

    public bool Take(TStack stack)
    {
        if (!CanTake(stack)) return false;
        bag = bag.Take(stack);
        return true;
    }

    public bool CanTake(TItem model) => CanTake(model, 1);
    public bool CanTake(TItem model, long amount) => amount == 0 || CanTake(Of(model, amount));
    public bool CanTake(TStack stack) => bag.Contains(stack);

    public void Remove(TItem model) => bag = bag.Remove(model);

    public override string GetID() => bag.GetID();

    static TStack Of(TItem model, long amount) => Stack<TItem, TStack>.NewInstance(model, amount);
}
