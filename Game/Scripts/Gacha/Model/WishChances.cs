namespace NSGacha.Model;

using NSCopperKettle.Model;

/// <summary>A reward and how often a wish brings it, from 0 to 1.</summary>
public sealed record WishChance(KeyStringPair Reward, WeightRewards<WeightReward> Group, double Part);

/// <summary>What players are told, worked out from the tables.</summary>
public static class WishChances
{
    const int PromisedWithin = 10;

    /// <summary>
    /// Of one wish among many. What is promised comes more often than its weight says: a run of ten without it is cut short, so its
    /// share p becomes p / (1 - (1 - p)^10), and all others make room.
    /// </summary>
    public static List<WishChance> Of(Banner banner)
    {
        if (banner.ActiveRewardByDate is not { } period) return [];
        var drawn = Drawn(period);
        var share = drawn.Where(chance => banner.IsPromised(chance.Reward)).Sum(chance => chance.Part);
        if (share is <= 0 or >= 1) return drawn;
        var raised = share / (1 - Math.Pow(1 - share, PromisedWithin));
        return [.. drawn.Select(chance => chance with
        {
            Part = chance.Part * (banner.IsPromised(chance.Reward) ? raised / share : (1 - raised) / (1 - share)),
        })];
    }

    /// <summary>Of a single draw.</summary>
    static List<WishChance> Drawn(RewardByDate period)
    {
        var all = period.rewardGroupWeight.Sum(weight => (double)weight.Value);
        return [.. period.Rewards.SelectMany(group =>
        {
            var ofGroup = period.rewardGroupWeight.Find(weight => weight.GetID() == group.id)?.Value / all ?? 0;
            return Of(group.Rewards).Select(chance => new WishChance(chance.Reward, group, chance.Part * ofGroup));
        })];
    }

    /// <summary>Of one draw from a list.</summary>
    public static List<(KeyStringPair Reward, double Part)> Of(List<WeightReward> rewards)
    {
        var all = rewards.Sum(reward => (double)reward.Percentage);
        return [.. rewards.Select(reward => (reward.Reward!, reward.Percentage / all))];
    }
}
