namespace NSReward.Model;

using NSCopperKettle.Model;

/// <summary>What some places of a ranking get. The best place is 0.</summary>
public abstract class PlaceRewards
{
    public IntRange intRage = new();
    [KindOf<Reward>] public KeyStringPair[] rewards = [];

    public IntRange IntRage => intRage;
    public List<Reward> Rewards => [.. rewards.Select(Property.CreateInstance<Reward>).OfType<Reward>()];
}
