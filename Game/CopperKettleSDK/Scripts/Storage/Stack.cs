/*
 * Pairs an item with an amount and derives each new amount through NewInstance, the one place
 * where the range is kept. Bags add and subtract through it.
 */
namespace NSCopperKettle.Model;

using NSCopperKettle.Base;

/// <summary>One item with an amount. A value: every change gives a new stack.</summary>
public abstract class Stack<TItem, TStack> : Model where TStack : Stack<TItem, TStack>, new()
{
    [NotSaved] string? id;
    [Saved] TItem item = default!;
    [Saved] long amount;

    public TItem Item => item;
    public long Amount => amount;

    /// <summary>
    /// Negative amounts become zero: taking 5 from a stack of 3 gives 0, so callers who need the
    /// full amount ask Has first.
    /// </summary>
    public static TStack NewInstance(TItem item, long amount = 0) => new() { item = item, amount = Math.Max(0, amount) };

    public TStack Clone() => NewInstance(item, amount);
    public TStack Clear() => NewInstance(item);
    public TStack Put(long more) => NewInstance(item, amount + more);
    public TStack Take(long less) => NewInstance(item, amount - less);
    public bool Has(long wanted) => amount >= wanted;

    public override string GetID() => id ??= Guid.NewGuid().ToString();
}

public sealed class StringStack : Stack<string, StringStack>;
