namespace NSIAP.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSReward.Model;

public sealed class Offer : Model
{
    public string id = "";
    /// <summary>In US cents.</summary>
    public int price;
    public int vcoinPrice;
    public KeyStringPair[] rewards = [];
    List<Reward>? built;

    public override string GetID() => id;
    public int VcoinPrice => vcoinPrice > 0 ? vcoinPrice : (price * 66 + 50) / 100;
    public List<Reward> Rewards => built ??= [.. rewards.Select(Property.CreateInstance<Reward>).OfType<Reward>()];
}
