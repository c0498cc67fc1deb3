/*
 * Keeps item amounts as a list of stacks and builds each change from copies, so a bag that was
 * handed out stays as it was. Adding and taking look up the held stack, let it compute its new
 * amount, and pass through Replace or Remove, which build the new bag. The whole-bag versions fold
 * the single-stack ones over a copy.
 */
namespace NSCopperKettle.Model;

using NSCopperKettle.Base;

/// <summary>Stacks, one an item, the last changed at the end. A value: every change gives a new bag.</summary>
public abstract class Bag<TStack, TItem, TBag> : Model
    where TStack : Stack<TItem, TStack>, new() where TBag : Bag<TStack, TItem, TBag>, new()
{
    [NotSaved] string? id;
    [Saved] List<TStack> stacks = [];

    public List<TStack> Stacks => [.. stacks];

    public static TBag NewInstance() => new();
    public static TBag Copy(Bag<TStack, TItem, TBag> bag) => new() { stacks = [.. bag.stacks] };

    public long Count() => stacks.Sum(s => s.Amount);
    public bool Contains(TItem item) => Find(item) is { Amount: >= 0 };
    public bool Contains(TStack stack) => Find(stack.Item)?.Has(stack.Amount) == true;
    public TStack? Find(TItem item) => stacks.Find(s => s.Item!.Equals(item));

    /// <summary>
    /// An item not yet held starts from an emptied copy of the given stack, so putting 3 gives 3,
    /// and onto a held 5 gives 8. Replace moves the result to the end.
    /// </summary>
    public TBag Put(TStack stack) => Replace((Find(stack.Item) ?? stack.Clear()).Put(stack.Amount));
    public TBag Put(TItem item) => Put(Stack<TItem, TStack>.NewInstance(item, 1));
    public TBag Put(TBag bag) => bag.stacks.Aggregate(Copy(this), (result, stack) => result.Put(stack));

    /// <summary>Drops the stack when nothing is left; more than is held is not refused here.</summary>
    public TBag Take(TStack stack)
    {
        if (Find(stack.Item) is not { Amount: >= 0 } held) return (TBag)this;
        var rest = held.Take(stack.Amount);
        return rest.Amount <= 0 ? Remove(stack.Item) : Replace(rest);
    }

    public TBag Take(TItem item) => Take(Stack<TItem, TStack>.NewInstance(item, 1));
    public TBag Take(TBag bag) => bag.stacks.Aggregate(Copy(this), (result, stack) => result.Take(stack));

    public TBag Replace(TStack stack)
    {
        // Remove already returns a bag with its own list, so adding to it leaves this bag
        // untouched.
        var result = Remove(stack.Item);
        result.stacks.Add(stack);
        return result;
    }

    public TBag Remove(TItem item) => new() { stacks = [.. stacks.Where(s => !s.Item!.Equals(item))] };

    public override string GetID() => id ??= Guid.NewGuid().ToString();
}

public sealed class StringBag : Bag<StringStack, string, StringBag>;
