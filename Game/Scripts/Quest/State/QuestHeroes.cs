namespace NSQuest.Save;

using NSCopperKettle.Save;
using NSCustomer;

/// <summary>Hired heroines at home (<c>inShop</c>) and away on a quest (<c>outOfShop</c>), and those only met.</summary>
public sealed class QuestHeroes : ShopHolder<QuestHero>
{
    [Saved] List<QuestHero> unboughtHeroes = [];
    /// <summary>Those whose card the player hasn't looked at yet.</summary>
    [Saved] List<string> unseenReadyToBuyHeroes = [];
    /// <summary>Their introduction hasn't been closed yet.</summary>
    [Saved] List<string> unseenIntroductions = [];

    /// <summary>Who has left the tables stays in the save, but nobody meets her.</summary>
    protected override bool IsKnown(QuestHero hero) => CustomersRepository.Instance.GetByID(hero.GetID()) != null;

    public List<QuestHero> UnboughtHeroes => [.. unboughtHeroes.Where(IsKnown)];
    public List<string> UnseenReadyToBuyHeroes => [.. unseenReadyToBuyHeroes];
    /// <summary>She can be hired now, and the player hasn't seen it.</summary>
    public bool IsUnseenReadyToBuy(QuestHero hero) => hero.IsReadyToBuy && unseenReadyToBuyHeroes.Contains(hero.GetID()) && unboughtHeroes.Contains(hero);
    /// <summary>She could learn, wear something better, or be hired.</summary>
    public bool IsCalling(QuestHero hero) => IsUnseenReadyToBuy(hero) || inShop.Contains(hero) && (hero.CanUnlockNextSkill || hero.CanUpgradeEquipment);
    public List<QuestHero> AllQuestHeroes => [.. All.Union(UnboughtHeroes)];
    public QuestHero? GetQuestHero(string id) => AllQuestHeroes.Find(h => h.GetID() == id);

    public void AddUnboughtHero(QuestHero hero)
    {
        unboughtHeroes.AddUnique(hero);
        unseenReadyToBuyHeroes.AddUnique(hero.GetID());
        CustomerController.Instance.Customers.AddIntroStory(hero.GetID());
    }

    public List<QuestHero> UnseenIntroductions => [.. unseenIntroductions.Select(GetQuestHero).OfType<QuestHero>()];
    public void IntroductionBegins(string id) => unseenIntroductions.AddUnique(id);
    public void IntroductionSeen(string id) => unseenIntroductions.Remove(id);

    public void BuyQuestHero(QuestHero hero)
    {
        AddToShop(hero);
        unboughtHeroes.Remove(hero);
    }

    public void ReadyToBuyHeroSeen(QuestHero hero) => unseenReadyToBuyHeroes.Remove(hero.GetID());
}
