namespace NSAchievement;

using NSAchievement.Model;
using NSCopperKettle.Repository;

public sealed class AchievementRepository : JsonRepository<AchievementRepository, Achievement>
{
    protected override string JsonFile() => "Achievement/Achievement.json";

    IReadOnlyList<AchievementChain>? chains;
    public IReadOnlyList<AchievementChain> Chains => chains ??= BuildChains();

    List<AchievementChain> BuildChains()
    {
        var built = new List<AchievementChain>();
        foreach (var group in GetAll().GroupBy(row => row.chainId))
        {
            AchievementStat? counted = null;
            var tiers = new List<Achievement>();
            foreach (var row in group)
            {
                if (!row.TryGetStat(out var stat)) Log.Error($"Achievement '{row.id}' has an unknown stat '{row.stat}' and is ignored.");
                else if ((counted ??= stat) != stat) Log.Error($"Achievement '{row.id}' uses a different stat than the rest of chain '{row.chainId}' and is ignored.");
                else tiers.Add(row);
            }
            if (counted is { } found) built.Add(new(group.Key, found, built.Count, [.. tiers.OrderBy(row => row.tier)]));
        }
        return built;
    }
}
