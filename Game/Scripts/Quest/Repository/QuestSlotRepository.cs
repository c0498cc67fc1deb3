namespace NSQuest;

using NSCopperKettle.Model;
using NSCopperKettle.Repository;

public sealed class QuestSlotRepository : JsonRepository<QuestSlotRepository, Slot>
{
    protected override string JsonFile() => "Quest/QuestSlot.json";
}
