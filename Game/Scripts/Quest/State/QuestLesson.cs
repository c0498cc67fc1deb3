namespace NSQuest.Save;

using NSQuest.Model;

/// <summary>What a heroine learned on a quest, and where she stood before it.</summary>
/// <param name="IsHalf">She was hurt. Whether that counts is drawn once.</param>
public sealed record QuestLesson(QuestHero Hero, int Gain, bool IsHalf = false)
{
    public long ExperienceBefore { get; } = Hero.Experience;
    public HeroLevel LevelBefore { get; } = Hero.Level;
    /// <summary>Less than the gain when her guild can't train her further.</summary>
    public long ExperienceAfter { get; } = Hero.ExperienceWith(Gain);
    /// <summary>She had learned all there was for her.</summary>
    public bool IsBlocked { get; } = Hero.IsMaxLevel || Hero.IsMaxLevelByBuilding;

    public long Learned => ExperienceAfter - ExperienceBefore;
    public bool IsLevelUp => HeroLevelRepository.Instance.GetLevel(ExperienceAfter) != LevelBefore;
}
