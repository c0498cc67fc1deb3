namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSQuest;
using NSQuest.Save;

/// <summary>heroine|shards</summary>
public sealed class ShardsCount : Prerequisite<QuestController>
{
    readonly string questHeroId;
    readonly int shardsNeeded;

    public ShardsCount(string args) : base(args)
    {
        questHeroId = ArgsArray[0];
        shardsNeeded = IntArg(1);
    }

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
