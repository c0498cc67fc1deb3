namespace NSTutorial.Model;

using NSCustomer;
using NSQuest;
using NSQuest.Save;

/// <summary>Heroines whom the tutorial brings into town, ready to be hired.</summary>
static class Recruits
{
    /// <summary>Whoever is there already stays as she is.</summary>
    public static QuestHero Bring(string heroId)
    {
        var heroes = QuestController.Instance.Quests.QuestHeroes;
        if (heroes.GetQuestHero(heroId) is { } known) return known;
        var hero = new QuestHero(CustomersRepository.Instance.GetByID(heroId)!);
        heroes.AddUnboughtHero(hero);
        hero.AddShards(QuestSystemRepository.Instance.QuestSystem.GetShardsToUnlockHero(heroId));
        return hero;
    }
}
