namespace NSIAP.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;
using NSVantora.Model;

public sealed class Offer : Model
{
    public string id = "";
    /// <summary>In US cents.</summary>
    public int price;
    public int vcoinPrice;
    [KindOf<Reward>] public KeyStringPair[] rewards = [];
    List<Reward>? built;

    public override string GetID() => id;
    public int VcoinPrice => vcoinPrice > 0 ? vcoinPrice : VantoraConfig.ToVcoin(price);
    /// <summary>All or none: an offer with a reward that can't be built is not sold in part.</summary>
    public List<Reward> Rewards => built ??= [.. rewards.Select(pair =>
        Property.CreateInstance<Reward>(pair) ?? throw new InvalidOperationException($"Offer '{id}': '{pair.GetID()}' is no reward."))];
}
