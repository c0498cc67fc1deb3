namespace NSSeasonPass.Model;

using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>What a level pays: to everybody, to patrons, and with the golden pass.</summary>
public sealed class SeasonPassLevel : Level
{
    [KindOf<Reward>] public List<KeyStringPair> freeRewards = [], subscriptionRewards = [], premiumRewards = [];

    public List<Reward> FreeRewards => Build(freeRewards);
    public List<Reward> SubscriptionRewards => Build(subscriptionRewards);
    public List<Reward> PremiumRewards => Build(premiumRewards);

    static List<Reward> Build(List<KeyStringPair> pairs) => [.. pairs.Select(pair => Property.CreateInstance<Reward>(pair)!)];
}
