namespace NSQuest;

using NSCopperKettle.Repository;
using NSQuest.Model;

public sealed class HeroLevelRepository : JsonRepository<HeroLevelRepository, HeroLevel>
{
    protected override string JsonFile() => "Quest/HeroLevel.json";

    public HeroLevel? GetLevel(long experience) => Array.FindLast(GetAll(), row => row.NeededToLevel <= experience);
}
