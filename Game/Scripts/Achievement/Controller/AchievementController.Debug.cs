namespace NSAchievement;

using NSAchievement.Model;

/// <summary>For developers and tests: no screen leads here.</summary>
public sealed partial class AchievementController
{
    /// <summary>Tells of what is reached by it, also before the game has started.</summary>
    public void DebugSetStat(AchievementStat stat, long value)
    {
        var old = GetStat(stat);
        AchievementHolder.SetStat(stat.ToString(), value);
        Evaluate(stat, old, value);
        NotifyAll("OnAchievementsChanged");
    }

    /// <summary>Nothing counted, nothing collected; what the shop has now counts at once.</summary>
    public void DebugResetAll()
    {
        AchievementHolder.Reset();
        RecomputeStateStats();
        SyncPlatform();
        NotifyAll("OnAchievementsChanged");
    }

    /// <summary>A line for each chain.</summary>
    public string DebugDescribeState() => string.Join("\n", Chains.Select(chain => $"{chain.Id}: {chain.Stat} = {GetStat(chain.Stat)}, {Describe(chain)}"));

    string Describe(AchievementChain chain) => GetCurrentTier(chain) is { } tier
        ? $"tier {tier.tier}/{chain.Tiers.Count} target {GetTarget(tier)}{(IsTierCompleted(chain, tier) ? " CLAIMABLE" : "")}" : "complete";
}
