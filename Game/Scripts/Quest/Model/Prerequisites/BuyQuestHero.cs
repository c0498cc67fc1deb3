namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCustomer.Model;
using NSQuest;
using NSQuest.Save;

[Usage("heroine", "Has a heroine for quests.")]
[Argument<Customer>(0)]
public sealed class BuyQuestHero(string args) : Prerequisite<QuestController>(args)
{
    readonly string questHeroId = Arg<string>(args, 0);

    public override string RequiredText => LocalizationRepository.GetText("Hire her");

    public override bool IsSatisfied() => QuestController.Instance.Quests.QuestHeroes.All.Exists(hero => hero.GetID() == questHeroId);

    [ObserverMethod]
    void OnBuyHero(QuestHero questHero)
    {
        if (questHero.GetID() == questHeroId) Test();
    }
}
