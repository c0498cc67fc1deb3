namespace NSQuest.Save;

using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSInventory;

/// <summary>What happens when a party is greeted. Ask in the order of the operations: the draws follow it.</summary>
sealed class QuestHomecoming(QuestRun run)
{
    readonly List<QuestHero> heroes = run.Heroes, injured = run.InjuredHeroes;
    readonly QuestInstance quest = run.QuestInstance;

    public void Rest()
    {
        foreach (var hero in heroes)
        {
            QuestController.Instance.Quests.QuestHeroes.MoveInShop(hero);
            hero.StartRestTime(run.SkillSquadInstantRest ? 0 : RestOf(hero));
        }
    }

    long RestOf(QuestHero hero) =>
        (long)(hero.SkillRestTimeModifier * (quest.Quest.CompletionTime * (injured.Contains(hero) ? 2 : 1)) * run.SkillSquadRestTimeModifier * run.TimeModifier);

    /// <summary>Of a lost quest only those learn who always do.</summary>
    public void Learn()
    {
        foreach (var hero in heroes)
        {
            var share = run.IsQuestRunSuccess ? !injured.Contains(hero) || hero.SkillSelfExpWhileInjured ? 1 : 0.5f : hero.SkillSelfExpWhileInjured ? 1 : 0;
            var gain = share * (hero.SkillSelfExtraExpModifier * quest.Experience * run.SkillSquadExtraExpModifier) * run.ExperinceModifier;
            run.Lessons.Add(new QuestLesson(hero, (int)MathF.Round(gain), IsHalf: share == 0.5f));
        }
    }

    public void GiveExperience()
    {
        foreach (var lesson in run.Lessons.Where(lesson => run.IsQuestRunSuccess || lesson.Gain > 0)) lesson.Hero.AddExperince(lesson.Gain);
    }

    public void HandOver()
    {
        CurrenciesController.Instance.Put(run.GoldReward);
        CurrenciesController.Instance.FleshCurrency(Gold.Id);
        var (component, found) = (quest.Quest.Component, run.ComponentReward);
        run.UpdateComponentReward((int)InventoryController.Instance.ComponentClampedAmount(component, found));
        run.LostComponents = found - run.ComponentReward;
        InventoryController.Instance.PutComponents(component, run.ComponentReward);
        if (run.BossFight && quest.NextLevel > quest.Level) run.NewLevel = quest.NextLevel;
        if (run.CraftedItemReward is not { } item) return;
        InventoryController.Instance.PutCraftedItems(item, 1);
        UIController.Instance.ItemReceived(LocalizationRepository.GetText(item.Id), item.Id, 1);
    }
}
