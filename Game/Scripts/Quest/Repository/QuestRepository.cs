namespace NSQuest;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSQuest.Model;

public sealed class QuestRepository : JsonRepository<QuestRepository, Quest>
{
    protected override string JsonFile() => "Quest/Quest.json";
}
