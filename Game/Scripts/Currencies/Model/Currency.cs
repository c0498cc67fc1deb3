namespace NSCopperKettle.Model;

using NSCopperKettle.Base;

/// <summary>An amount of a currency. The kind of the amount that is put or spent decides the rules, not the wallet's entry.</summary>
public class Currency : Model
{
    [Saved] string id;
    [Saved] long value;

    Currency() => id = "";

    public Currency(long value, string id)
    {
        this.id = id;
        this.value = value;
    }

    public override string GetID() => id;
    public virtual bool CanTake(long from) => from >= value;
    public virtual long Subtract(long from) => Math.Abs(from) - value;
    public virtual long Add(long amount) => amount + value;

    public long Value => value;
    public string StringValue => value.ToFormattedString();
    public void Set(long amount) => value = amount;
}
