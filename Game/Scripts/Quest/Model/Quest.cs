namespace NSQuest.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A place of the board. Each win over its boss makes it harder and richer by a level.</summary>
[ShownById(HasPicture = false)]
public sealed class Quest : Model
{
    [TextKey] public string id = "";
    public int levelRequired, goldCost, crystalPrice;
    [SpriteId, TextKey] public string component = "";
    /// <summary>In seconds.</summary>
    [AtLeast(1)] public long completionTime;
    public QuestLevel[] questLevels = [];

    public override string GetID() => id;
    public int LevelRequired => levelRequired;
    public Gold GoldCost => Gold.ValueOf(goldCost);
    public Crystal CrystalPrice => Crystal.ValueOf(crystalPrice);
    public string Component => component;
    public long CompletionTime => completionTime;
    public int QuestLevelsCount => questLevels.Length;
    public QuestLevel? GetQuestLevel(string level) => Array.Find(questLevels, row => row.level == level);
}

public sealed class QuestLevel : Model
{
    public string level = "";
    public int experience, fightsToBoss;
    public IntRange componentReward = new(), goldReward = new();
    /// <summary>Where each band of success begins.</summary>
    public long[] powerSuccess = [], bossPowerSuccess = [];

    public override string GetID() => level;
    public int Experience => experience;
    public int FightsToBoss => fightsToBoss;
    public IntRange ComponentReward => componentReward;
    public IntRange GoldReward => goldReward;
    public List<long> PowerSuccess => [.. powerSuccess];
    public List<long> BossPowerSuccess => [.. bossPowerSuccess];
}
