namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCustomer.Model;
using NSQuest;
using NSQuest.Save;

[Usage("heroine|level", "Has a heroine of this level.")]
[Argument<Customer>(0)]
public sealed class QuestHeroLevel(string args) : Prerequisite<QuestController>(args)
{
    readonly string questHeroId = Arg<string>(args, 0);
    readonly int level = Arg<int>(args, 1);

    public override string RequiredText => LocalizationRepository.GetText("RequiresQuestHeroLevel", $"{level}");

    public override bool IsSatisfied() => QuestController.Instance.Quests.QuestHeroes.All.Exists(hero => hero.GetID() == questHeroId && hero.Level.LevelNumber >= level);

    [ObserverMethod]
    void OnQuestHeroAddExperince(QuestHero questHero)
    {
        if (questHero.GetID() == questHeroId) Test();
    }
}
