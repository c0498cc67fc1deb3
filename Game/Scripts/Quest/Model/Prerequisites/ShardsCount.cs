namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCustomer.Model;
using NSQuest;
using NSQuest.Save;

[Usage("heroine|shards", "Has so many shards of a heroine.")]
[Argument<Customer>(0)]
public sealed class ShardsCount(string args) : Prerequisite<QuestController>(args)
{
    readonly string questHeroId = Arg<string>(args, 0);
    readonly int shardsNeeded = Arg<int>(args, 1);

    public int ShardsNeeded => shardsNeeded;
    QuestHero? Known => QuestController.Instance.Quests.QuestHeroes.GetQuestHero(questHeroId);
    int Held => Known?.Shards ?? 0;

    public override string RequiredText => LocalizationRepository.GetText("ShardsCount", LocalizationRepository.GetText(questHeroId), $"{shardsNeeded - Held}");

    public override bool IsSatisfied() => Known != null && Held >= shardsNeeded;

    [ObserverMethod]
    void OnQuestHeroAddShards(QuestHero questHero)
    {
        if (questHero.GetID() == questHeroId) Test();
    }
}
