namespace NSQuest.Save;

using NSCopperKettle.Model;
using NSQuest.Model;

public sealed class Quests
{
    [Saved] int questSlotCount = 1;
    [Saved] List<QuestInstance> questInstances = [];
    /// <summary>On their way, or back and not greeted yet.</summary>
    [Saved] List<QuestRun> questRuns = [];
    [Saved] QuestHeroes questHeroes = new();
    [Saved] QuestRun? unsettledRun;

    public int QuestSlotCount => questSlotCount;
    public List<QuestInstance> QuestInstances => [.. questInstances];
    public List<QuestRun> QuestRuns => questRuns.FindAll(IsKnown);
    public QuestHeroes QuestHeroes => questHeroes;

    /// <summary>Parties to a place that has left the tables stay in the save, but nobody sees them.</summary>
    static bool IsKnown(QuestRun? run) => run is { QuestInstance.Quest: not null };

    public QuestInstance? GetQuestInstance(string questId) => questInstances.Find(quest => quest.GetID() == questId);

    public QuestInstance UnlockQuest(Quest quest)
    {
        var instance = new QuestInstance(quest);
        questInstances.Add(instance);
        return instance;
    }

    /// <summary>None when the player has them all.</summary>
    public Slot? NextSlot => QuestSlotRepository.Instance.GetByID($"{questSlotCount + 1}");
    public bool MaxSlotCount => NextSlot == null;
    public void AddQuestSlot() => questSlotCount++;

    /// <summary>Before those that nobody sees: should they return, they take nobody's slot.</summary>
    public void AddQuestRun(QuestRun run) => questRuns.Insert(QuestRuns.Count, run);
    public bool RemoveQuestRun(QuestRun run) => questRuns.Remove(run);

    /// <summary>It was greeted, but the player hasn't closed its result yet, with whatever becomes of the gear it broke.</summary>
    public QuestRun? UnsettledRun { get => IsKnown(unsettledRun) ? unsettledRun : null; set => unsettledRun = value; }

    /// <summary>The best of the hired heroines.</summary>
    public int MaxHeroLevel => questHeroes.All.Select(hero => hero.Level.LevelNumber).DefaultIfEmpty().Max();

    /// <summary>When the game starts: whoever belongs to no party is at home, and every party goes on.</summary>
    public void ReinstanceQuestRuns()
    {
        questRuns = [.. questRuns.OrderByDescending(IsKnown)];
        foreach (var surplus in QuestRuns.Skip(questSlotCount)) questRuns.Remove(surplus);
        foreach (var hero in questHeroes.OutOfShop.Where(hero => !QuestRuns.Exists(run => run.Includes(hero)))) questHeroes.MoveInShop(hero);
        foreach (var run in QuestRuns) run.Reinstance();
    }
}
