namespace NSQuest;

using NSCopperKettle.Repository;
using NSQuest.Model;

public sealed class QuestSystemRepository : JsonRepository<QuestSystemRepository, QuestSystem>
{
    protected override string JsonFile() => "Quest/QuestSystem.json";

    public QuestSystem QuestSystem => GetFirst()!;
}
