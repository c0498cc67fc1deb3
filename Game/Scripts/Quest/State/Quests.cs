namespace NSQuest.Save;

using NSCopperKettle.Base;
using NSQuest.Model;

public sealed class Quests
{
    [Saved] int questSlotCount = 1;
    [Saved] List<QuestInstance> questInstances = [];
    [Saved] List<QuestRun> questRuns = [];
    [Saved] QuestHeroes questHeroes = new();

    public int QuestSlotCount => questSlotCount;
    public QuestHeroes QuestHeroes => questHeroes;
    public void AddQuestSlot() => questSlotCount++;

    public List<QuestRun> QuestRuns => [.. questRuns];
    public void AddQuestRun(QuestRun run) => questRuns.Add(run);

    public QuestInstance UnlockQuest(Quest quest)
    {
        var instance = new QuestInstance(quest);
        questInstances.Add(instance);
        return instance;
    }
}

public sealed class QuestInstance : Model
{
    [Saved] string id = "";
    [Saved] int level;
    [Saved] int runs;

    QuestInstance() { }

    public QuestInstance(Quest quest)
    {
        id = quest.GetID();
        level = 1;
    }

    public override string GetID() => id;
}
