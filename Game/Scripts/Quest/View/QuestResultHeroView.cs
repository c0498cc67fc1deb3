namespace NSQuest.View;

using NSBuilding;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCraft.Save;
using NSQuest.Save;

/// <summary>One who was there: what she learned, whether she is hurt, what she broke, and how long she rests.</summary>
public sealed class QuestResultHeroView : UIView
{
    /// <summary>Until the broken piece shows.</summary>
    public const float BreakSeconds = 0.8f;

    [Authored] PartyFigure figure;
    [Authored] Label heroName, level, expGain, levelUpBlockedText, injuredText;
    [Authored] GainBar experience;
    [Authored] SceneObject expIcon, levelUp, repairbubble, injured, resting, ready;
    [Authored] QualityFrame repairItem;
    [Authored] TimerTextView restTimeText;
    QuestHero? questHero;
    KeyCraftedItemPair? slotCraftedItem;

    protected override void WhenCreated() => QuestController.Instance.Attach(this);

    public void Setup(QuestRun run, QuestLesson lesson, int order)
    {
        Show();
        var hero = questHero = lesson.Hero;
        heroName.SetLocalize(hero.GetID());
        level.Text = lesson.LevelBefore.GetID();
        figure.Setup(hero.GetID(), body => After(0.15f * order, () => React(body, run)));
        ShowLesson(lesson);
        injuredText.Object.SetActive(lesson is { IsHalf: true, IsBlocked: false });
        ShowBroken(run.BrokenItems.GetValueOrDefault(hero));
        injured.SetActive(run.InjuredHeroes.Contains(hero));
        ShowRest(isOver: !hero.Resting);
        if (hero.Resting) restTimeText.Setup(hero.Timer!);
    }

    void React(Figure body, QuestRun run)
    {
        if (!body.IsAlive) return;
        if (!run.IsQuestRunSuccess)
        {
            body.Play("Shrug");
            body.GoOn("Worried");
        }
        else if (run.InjuredHeroes.Contains(questHero!)) body.Face = "Annoyed";
        else body.Play("Rejoice");
    }

    void ShowLesson(QuestLesson lesson)
    {
        var (hero, isBlocked) = (lesson.Hero, lesson.IsBlocked);
        var needsBuilding = isBlocked && hero.NeedsBuilding;
        levelUp.SetActive(lesson.IsLevelUp);
        expIcon.SetActive(lesson.Learned > 0 && !isBlocked);
        levelUpBlockedText.Object.SetActive(needsBuilding);
        expGain.Color = Theme.Current.Colour(needsBuilding ? "berry-text" : "leaf-text");
        if (isBlocked)
        {
            experience.SetupFull(needsBuilding);
            expGain.SetLocalize("max");
            if (BuildingController.Instance.Buildings.GetBuildingByHeroType(hero.Customer.Type) is { } guild)
                levelUpBlockedText.SetLocalize("RequiresLevel", LocalizationRepository.GetText(guild.GetID()), $"{hero.NextBuildingLevel}");
            return;
        }
        if (lesson.Learned > 0) expGain.SetLocalize("ExperienceGain", $"{lesson.Learned}");
        else expGain.SetLocalize(() => "");
        experience.Grow(QuestHero.LevelShare(lesson.ExperienceBefore, lesson.LevelBefore), QuestHero.LevelShare(lesson.ExperienceAfter, lesson.LevelBefore));
    }

    void ShowBroken(KeyCraftedItemPair? broken)
    {
        slotCraftedItem = broken;
        figure.StepAside(broken != null);
        repairbubble.SetActive(false);
        if (broken == null) return;
        repairItem.Setup(broken.Value.Id, broken.Value.Quality);
        After(BreakSeconds, () => repairbubble.SetActive(slotCraftedItem == broken));
    }

    void ShowRest(bool isOver)
    {
        resting.SetActive(!isOver);
        ready.SetActive(isOver);
    }

    void OnTapRepair() => QuestController.Instance.OpenItemRepairWindow(questHero!, slotCraftedItem!);

    [ObserverMethod]
    void OnRepairHerosItem(QuestHero hero, KeyCraftedItemPair repaired)
    {
        if (hero != questHero) return;
        slotCraftedItem = null;
        repairbubble.SetActive(false);
        figure.StepAside(false);
    }

    [ObserverMethod]
    void OnHeroRestFinished(QuestHero hero)
    {
        if (hero != questHero) return;
        injured.SetActive(false);
        ShowRest(isOver: true);
    }
}
