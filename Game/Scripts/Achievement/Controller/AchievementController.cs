/*
 * Stores stats, finds the tiers they reach and pays claims. SetStat, RaiseStat and AddToStat end
 * in ChangeStat, which writes the value and, once started is set, lets Evaluate unlock tiers on
 * the platform and notify observers. Reaching a tier pays nothing; Claim does that, one tier of a
 * chain at a time. Stats and claimed tiers live in the profile's AchievementHolder.
 */
namespace NSAchievement;

using NSAchievement.Model;
using NSAchievement.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSCraft;
using NSReward.Model;

/// <summary>Counts what the player does, and pays the tiers that are reached. What is heard from others stands in the other half.</summary>
public sealed partial class AchievementController : MonoController<AchievementController>
{
    readonly IAchievementPlatform platform = new NullAchievementPlatform();
    bool started;

    public AchievementHolder AchievementHolder => Profile.Instance.ProfileData!.AchievementHolder;
    public IReadOnlyList<AchievementChain> Chains => AchievementRepository.Instance.Chains;
    public bool HasClaimable => started && Chains.Any(IsClaimable);
    public bool IsPlatformAvailable => platform.IsAvailable;

    public long GetStat(AchievementStat stat) => AchievementHolder.GetStat(stat.ToString());

    public long GetTarget(Achievement tier)
    {
        if (tier.target != Achievement.TargetAll) return tier.target;
        if (tier.TryGetStat(out var stat) && stat == AchievementStat.ItemTypesUnlocked) return BlueprintRepository.Instance.GetAll().DistinctBy(row => row.Type).Count();
        Log.Error($"Achievement '{tier.id}' has target 'all', which is not supported for stat '{tier.stat}'.");
        // No stat is likely to get this far, so a tier with an unsupported target stays unreached
        // instead of completing at once.
        return long.MaxValue;
    }

    public bool IsTierCompleted(AchievementChain chain, Achievement tier) => GetStat(chain.Stat) >= GetTarget(tier);
    /// <summary>
    /// Takes the first tier in list order above the claimed one: with 2 claimed it is 3. The tiers
    /// must therefore be listed in ascending order, or one would be skipped.
    /// </summary>
    public Achievement? GetCurrentTier(AchievementChain chain) => chain.Tiers.Find(tier => tier.tier > AchievementHolder.GetClaimedTier(chain.Id));
    public bool IsChainComplete(AchievementChain chain) => GetCurrentTier(chain) == null;
    public bool IsClaimable(AchievementChain chain) => GetCurrentTier(chain) is { } tier && IsTierCompleted(chain, tier);

    /// <summary>Pays one tier.</summary>
    public bool Claim(AchievementChain chain)
    {
        if (GetCurrentTier(chain) is not { } tier || !IsTierCompleted(chain, tier)) return false;
        // Recorded before paying, so a Claim made in response to the reward already sees the next
        // tier.
        AchievementHolder.SetClaimedTier(chain.Id, tier.tier);
        Reward.ClaimEach(tier.Rewards);
        NotifyAll("OnAchievementClaimed", chain);
        NotifyAll("OnAchievementsChanged");
        ProfileController.Instance.RequestSave();
        return true;
    }

    public void OpenAchievements() => NotifyAll("OnOpenAchievements");
    public void OpenPlatformOverlay() => platform.OpenOverlay();

    // ---- counting

    public void SetStat(AchievementStat stat, long value)
    {
        if (GetStat(stat) is var old && old != value) ChangeStat(stat, old, value);
    }

    public void RaiseStat(AchievementStat stat, long value) => SetStat(stat, Math.Max(GetStat(stat), value));

    public void AddToStat(AchievementStat stat, long amount)
    {
        var old = GetStat(stat);
        // Zero and negative amounts are ignored, and a sum beyond the range of long stops at its
        // maximum instead of wrapping.
        if (amount > 0) ChangeStat(stat, old, old > long.MaxValue - amount ? long.MaxValue : old + amount);
    }

    void ChangeStat(AchievementStat stat, long old, long value)
    {
        AchievementHolder.SetStat(stat.ToString(), value);
        if (started && Evaluate(stat, old, value)) NotifyAll("OnAchievementsChanged");
    }

    /// <summary>Tells of every tier between the two values.</summary>
    bool Evaluate(AchievementStat stat, long old, long value)
    {
        // Going from 90 to 260 with targets 100, 250 and 500 reports the first two. A target equal
        // to the old value was reported before, and a falling value reports none.
        var reached = Chains.Where(chain => chain.Stat == stat).SelectMany(chain => chain.Tiers).Where(tier => GetTarget(tier) is var target && old < target && target <= value).ToArray();
        // Count visits every reached tier; Any would stop at the first new unlock and leave the
        // rest locked.
        if (reached.Count(UnlockOnPlatform) > 0) platform.Flush();
        foreach (var tier in reached) NotifyAll("OnAchievementTierCompleted", tier);
        return reached.Length > 0;
    }

    /// <summary>True for what the platform didn't know yet.</summary>
    bool UnlockOnPlatform(Achievement tier)
    {
        if (tier.tarvoApiName.Length == 0 || !platform.IsAvailable) return false;
        var isKnown = platform.IsUnlocked(tier.tarvoApiName);
        if (!isKnown && !platform.Unlock(tier.tarvoApiName)) return false;
        // Also marks what the platform already had, so the profile catches up with it, while the
        // result below asks for a flush only for new unlocks.
        AchievementHolder.MarkTarvoUnlocked(tier.tarvoApiName);
        return !isKnown;
    }

    void SyncPlatform()
    {
        if (!platform.IsAvailable) return;
        // The completion test comes first, since UnlockOnPlatform does not check it and would
        // unlock unreached tiers.
        if (Chains.Sum(chain => chain.Tiers.Count(tier => IsTierCompleted(chain, tier) && UnlockOnPlatform(tier))) > 0) platform.Flush();
    }
}
