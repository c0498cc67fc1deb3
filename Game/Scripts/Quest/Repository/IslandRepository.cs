namespace NSQuest;

using NSCopperKettle.Repository;
using NSQuest.Model;

public sealed class IslandRepository : JsonRepository<IslandRepository, Island>
{
    protected override string JsonFile() => "Quest/Island.json";
}
