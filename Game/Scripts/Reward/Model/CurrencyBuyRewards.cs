namespace NSReward.Model;

using NSCopperKettle.Model;

/// <summary>Rewards for a price.</summary>
public sealed class CurrencyBuyRewards
{
    public int price;
    [KindOf<Reward>] public KeyStringPair[] rewards = [];

    public List<Reward?> Rewards => [.. rewards.Select(Property.CreateInstance<Reward>)];
}
