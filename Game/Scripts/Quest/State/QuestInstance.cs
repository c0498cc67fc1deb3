namespace NSQuest.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSQuest.Model;

/// <summary>A quest the player has opened: its level, and how many wins there bring its boss nearer.</summary>
public sealed class QuestInstance : Model
{
    [Saved] string id = "";
    [Saved] int level;
    [Saved] int runs;
    Quest? quest;

    QuestInstance() { }

    public QuestInstance(Quest quest)
    {
        id = quest.GetID();
        level = 1;
        this.quest = quest;
    }

    public override string GetID() => id;
    public int Level => level;
    public int Runs => runs;
    public Quest Quest => quest ??= QuestRepository.Instance.GetByID(id)!;
    public QuestLevel QuestLevel => Quest.GetQuestLevel($"{level}")!;

    public bool IsBossFightReady => runs >= QuestLevel.FightsToBoss;
    public List<long> PowerSuccess => IsBossFightReady ? QuestLevel.BossPowerSuccess : QuestLevel.PowerSuccess;

    /// <summary>How many thresholds a party of that power passes: 0 is hopeless.</summary>
    public int Outlook(long power) => PowerSuccess.Count(threshold => threshold <= power);

    // ---- what it brings: more from the boss

    static float BossRewardMultiplier => QuestSystemRepository.Instance.QuestSystem.BossRewardMultiplier;
    int Scaled(int amount) => IsBossFightReady ? (int)MathF.Round(amount * BossRewardMultiplier) : amount;
    IntRange Scaled(IntRange range) => new(Scaled(range.Min), Scaled(range.Max));

    public IntRange ComponentReward => Scaled(QuestLevel.ComponentReward);
    public IntRange GoldReward => Scaled(QuestLevel.GoldReward);
    public int Experience => Scaled(QuestLevel.Experience);

    public void AddRun() => runs++;

    /// <summary>The last one stays.</summary>
    public int NextLevel => Math.Min(level + 1, Quest.QuestLevelsCount);

    public void AddLevel()
    {
        runs = 0;
        level = NextLevel;
    }
}
