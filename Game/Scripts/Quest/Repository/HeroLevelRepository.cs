namespace NSQuest;

using NSCopperKettle.Repository;
using NSQuest.Model;

public sealed class HeroLevelRepository : JsonRepository<HeroLevelRepository, HeroLevel>
{
    protected override string JsonFile() => "Quest/HeroLevel.json";

    public HeroLevel? GetLevel(long experience) => RepositoryData.LastOrDefault(row => row.NeededToLevel <= experience);
}
