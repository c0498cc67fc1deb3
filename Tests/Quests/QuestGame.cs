namespace CopperKettle.Tests;

using NSCopperKettle.Model;
using NSCraft.Save;
using NSCustomer;
using NSQuest;
using NSQuest.Model;
using NSQuest.Save;

/// <summary>A shop whose heroines can be hired, dressed and taught at will.</summary>
public abstract class QuestGame : ShopGame
{
    protected static QuestController Quests => QuestController.Instance;
    protected static QuestHeroes Heroes => Quests.Quests.QuestHeroes;
    protected static QuestInstance Oak => Quests.Quests.GetQuestInstance("Oak of Ages")!;

    protected static QuestHero Hire(string id, int experience = 0)
    {
        Quests.ClaimHeroShardReward(id, id, QuestSystemRepository.Instance.QuestSystem.GetShardsMaxCost(id), false);
        var hero = Heroes.GetQuestHero(id)!;
        Heroes.BuyQuestHero(hero);
        hero.AddExperince(experience);
        return hero;
    }

    /// <summary>Her power is exactly this, without gear and skills.</summary>
    protected static QuestHero Hire(string id, long power)
    {
        var customer = CustomersRepository.Instance.GetByID(id)!;
        (customer.startingPower, customer.powerMultiplier) = ((int)power, 0);
        return Hire(id);
    }

    protected static void Teach(QuestHero hero, string kind, string arguments) =>
        hero.UnlockSkill(new SkillModel { id = kind, skill = new KeyStringPair(kind, $"{kind}|{arguments}") });

    protected static void Wear(QuestHero hero, string slot, string item, string quality = CraftedItem.BasicQuality) =>
        hero.Equip(new KeyCraftedItemPair(slot, new CraftedItem(item, quality)));

    /// <summary>Draws what it is told to; a draw too many fails.</summary>
    protected sealed class Draws(params float[] wanted) : IChance
    {
        readonly Queue<float> left = new(wanted);
        public int Left => left.Count;
        public int Next(int min, int max) => (int)left.Dequeue();
        public float Next() => left.Dequeue();
    }
}
