namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSQuest;
using NSQuest.Save;

/// <summary>heroine|level</summary>
public sealed class QuestHeroLevel : Prerequisite<QuestController>
{
    readonly string questHeroId;
    readonly int level;

    public QuestHeroLevel(string args) : base(args)
    {
        questHeroId = ArgsArray[0];
        level = IntArg(1);
    }

    public override string RequiredText => LocalizationRepository.GetText("RequiresQuestHeroLevel", $"{level}");

    public override bool IsSatisfied() => QuestController.Instance.Quests.QuestHeroes.All.Exists(hero => hero.GetID() == questHeroId && hero.Level?.LevelNumber >= level);

    [ObserverMethod]
    void OnQuestHeroAddExperince(QuestHero questHero)
    {
        if (questHero.GetID() == questHeroId) Test();
    }
}
