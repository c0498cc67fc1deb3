namespace NSQuest;

using NSCopperKettle.Repository;
using NSQuest.Model;

public sealed class QuestRepository : JsonRepository<QuestRepository, Quest>
{
    protected override string JsonFile() => "Quest/Quest.json";
}
