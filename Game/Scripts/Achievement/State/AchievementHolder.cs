namespace NSAchievement.Save;

using NSCopperKettle.Model;

public sealed class AchievementHolder
{
    [Saved] bool initialized;
    [Saved] List<KeyLongPair> stats = [];
    [Saved] List<KeyIntPair> chains = [];
    [Saved] List<string> tarvoUnlocked = [];

    public bool Initialized => initialized;

    public long GetStat(string stat) => stats.Find(s => s.id == stat)?.value ?? 0;
    public int GetClaimedTier(string chainId) => chains.Find(c => c.id == chainId)?.value ?? 0;
    public bool IsTarvoUnlocked(string achievement) => tarvoUnlocked.Contains(achievement);

    public void SetStat(string stat, long value)
    {
        if (stats.Find(s => s.id == stat) is { } known) known.value = value;
        else stats.Add(new(stat, value));
    }

    public void SetClaimedTier(string chainId, int tier)
    {
        if (chains.Find(c => c.id == chainId) is { } known) known.value = tier;
        else chains.Add(new(chainId, tier));
    }

    public void MarkTarvoUnlocked(string achievement) => tarvoUnlocked.AddUnique(achievement);
    public void MarkInitialized() => initialized = true;

    public void Reset()
    {
        // What was counted before there were achievements isn't counted again.
        initialized = true;
        stats.Clear();
        chains.Clear();
        tarvoUnlocked.Clear();
    }
}
