namespace NSQuest.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSQuest.Save;

/// <summary>A place in the party.</summary>
public sealed class HeroView : UIView
{
    [Authored] SceneObject unavailable, locked, ready, hero, questExperienceBoostIcon, experienceIcon;
    [Authored] Label levelRequired, power, level, expGain;
    [Authored] PartyFigure figure;
    [Authored] GainBar experience;

    PartySelection PartySelection => Object.InParents<PartySelection>()!;

    public QuestHero? QuestHero { get; private set; }

    public void SetUnavailable() => Show(unavailable);
    public void SetReady() => Show(ready);

    /// <summary>Opens when some heroine is good enough.</summary>
    public void SetLocked(int slotIndex)
    {
        Show(locked);
        var best = QuestController.Instance.Quests.MaxHeroLevel;
        levelRequired.SetLocalize("HeroLevelRequired", $"<color=#{ColorRepository.Of("MissingCurrency").ToHex()}>{best}</color>",
            $"{QuestSystemRepository.Instance.QuestSystem.HeroLevelRequiredSlots[slotIndex]}");
    }

    public void SetHero(QuestHero questHero)
    {
        Show(hero);
        QuestHero = questHero;
        figure.Setup(questHero.GetID(), PartyFigure.WalkIn);
        UpdatePower();
    }

    void Show(SceneObject state)
    {
        QuestHero = null;
        foreach (var each in new[] { unavailable, locked, ready, hero }) each.SetActive(each == state);
    }

    /// <summary>A book may have taught her meanwhile.</summary>
    public void UpdatePower()
    {
        level.Text = QuestHero?.Level.GetID() ?? "";
        power.Text = QuestHero?.Power.ToString(CultureInfo.InvariantCulture) ?? "";
    }

    /// <summary>What she would learn if she comes home unhurt, as far as her guild can teach her.</summary>
    public void UpdateExperience(float modifier, bool showQuestExperienceBoostIcon)
    {
        if (QuestHero is not { } hero) return;
        var after = hero.ExperienceWith((int)MathF.Round(hero.SkillSelfExtraExpModifier * modifier));
        var isBlocked = hero.IsMaxLevel || hero.IsMaxLevelByBuilding;
        questExperienceBoostIcon.SetActive(showQuestExperienceBoostIcon && !isBlocked);
        experienceIcon.SetActive(!isBlocked);
        expGain.Color = Theme.Current.Colour(hero.NeedsBuilding ? "berry-text" : "leaf-text");
        if (isBlocked)
        {
            experience.SetupFull(hero.NeedsBuilding);
            expGain.SetLocalize("max");
            return;
        }
        experience.Setup(hero.LevelShare(hero.Experience), hero.LevelShare(after));
        expGain.SetLocalize("ExperienceGain", $"{after - hero.Experience}");
    }

    public void WalkOff(float seconds) => figure.WalkOff(260, seconds);

    void OnTapLocked() => PartySelection.SayWhatOpensPlaces();
    void OnTapRemove() => PartySelection.RemoveQuestHeroFromParty(this);
    void OnTapEquipHero() => PartySelection.OpenEquipHero(QuestHero!);
}
