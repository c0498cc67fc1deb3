namespace NSAchievement.Model;

/// <summary>Achievements that follow each other, built from the table's rows.</summary>
public sealed class AchievementChain(string id, AchievementStat stat, int order, List<Achievement> tiers)
{
    public string Id => id;
    public AchievementStat Stat => stat;
    public int Order => order;
    public List<Achievement> Tiers => tiers;
    public Achievement LastTier => tiers[^1];
}
