namespace NSQuest.View;

using NSConsumables.Model;
using NSQuest.Save;

/// <summary>Lessons from a book.</summary>
public sealed class IncreaseExperienceWindow : IncreaseWindow<HeroAddExperience>
{
    [Authored] Label nextLevelText, levelName, nowText;
    [Authored] Slider fillerInvest;

    long Experience => Hero.Experience + (long)Count * Effect.ExperienceAmount;
    protected override bool IsTooMuch => Experience > Hero.MaxExperience;
    protected override string TooMuchText => "HeroMaxLevelReached";

    protected override void ShowStats()
    {
        var level = HeroLevelRepository.Instance.GetLevel(Experience)!;
        nextLevelText.Text = level.GetID();
        levelName.SetLocalize("LevelNumber", level.GetID());
        nowText.SetLocalize("LevelNow", Hero.Level.GetID());
        fillerInvest.Value = QuestHero.LevelShare(Experience, level);
        if (HeroLevelRepository.Instance.GetByID($"{level.LevelNumber + 1}") is { } next)
            fillerText.SetLocalize(() => $"{Experience - level.NeededToLevel}/{next.NeededToLevel - level.NeededToLevel}");
        else fillerText.SetLocalize("max");
    }
}
