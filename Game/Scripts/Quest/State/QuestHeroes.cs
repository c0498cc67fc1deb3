namespace NSQuest.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCustomer.Model;

/// <summary>The heroines the player has hired, at home or away, and those only met.</summary>
public sealed class QuestHeroes : ShopHolder<QuestHero>
{
    [Saved] List<QuestHero> unboughtHeroes = [];
    [Saved] List<string> unseenReadyToBuyHeroes = [];

    public List<string> UnseenReadyToBuyHeroes => [.. unseenReadyToBuyHeroes];
    public QuestHero? GetQuestHero(string id) => All.Concat(unboughtHeroes).FirstOrDefault(h => h.GetID() == id);

    /// <summary>The heroine with this id, met now if she wasn't known.</summary>
    internal QuestHero Meet(Customer customer)
    {
        if (GetQuestHero(customer.GetID()) is { } known) return known;
        var hero = new QuestHero(customer);
        unboughtHeroes.Add(hero);
        return hero;
    }
}

public sealed class QuestHero : Model
{
    [Saved] string id = "";
    [Saved] int shards;
    [Saved] long experience;

    QuestHero() { }
    public QuestHero(Customer customer) => id = customer.GetID();

    public override string GetID() => id;
    public int Shards => shards;
    public long Experience => experience;
    /// <summary>Her level; until quests are open it is the first.</summary>
    public Level? Level => new() { level = 1 };
    public bool CanUnlockNextSkill => false;
    public bool CanUpgradeEquipment => false;
    internal void AddShards(int amount) => shards += amount;
}
