namespace NSAchievement;

using NSAchievement.Model;
using NSCopperKettle.Repository;

public sealed class AchievementRepository : JsonRepository<AchievementRepository, Achievement>
{
    protected override string JsonFile() => "Achievement/Achievement.json";

    public IReadOnlyList<AchievementChain> Chains => [];
}
