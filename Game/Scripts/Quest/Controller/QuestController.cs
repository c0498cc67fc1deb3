namespace NSQuest;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCustomer;
using NSCustomer.Model;
using NSQuest.Save;
using NSShardsExchange;

/// <summary>Heroines: met through their shards, hired for gold, sent on quests.</summary>
public sealed class QuestController : MonoController<QuestController>
{
    public Quests Quests => Profile.Instance.ProfileData!.Quests;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod]
    void OnInitializeControllers()
    {
        foreach (var hero in Quests.QuestHeroes.InShop) hero.Reinstance();
    }

    public void OpenQuestPanel() => NotifyAll("OnOpenQuestPanel");
    public void OpenEquipHero(QuestHero hero, List<QuestHero> order) => NotifyAll("OnOpenEquipHero", hero, order);
    public void QuestHeroAddExperince(QuestHero hero) => NotifyAll("OnQuestHeroAddExperince", hero);
    public void HeroRestFinished(QuestHero hero) => NotifyAll("OnHeroRestFinished", hero);

    public void UnlockQuestSlot()
    {
        Quests.AddQuestSlot();
        NotifyAll("OnQuestSlotAdded");
    }

    public void BuyHero(Customer customer)
    {
        if (Quests.QuestHeroes.GetQuestHero(customer.GetID()) is not { } hero || !CurrenciesController.Instance.Take(customer.HeroGoldPrice)) return;
        Quests.QuestHeroes.BuyQuestHero(hero);
        NotifyAll("OnBuyHero", hero);
    }

    public void ReadyToBuyHeroSeen(QuestHero hero)
    {
        Quests.QuestHeroes.ReadyToBuyHeroSeen(hero);
        NotifyAll("OnReadyToBuyHeroSeen", hero);
    }

    // ---- shards

    /// <summary>She can't use any more.</summary>
    public bool IsQuestHeroShardsMaxed(string customerId) => Quests.QuestHeroes.GetQuestHero(customerId) is { } hero && Room(hero) <= 0;

    static int Room(QuestHero hero) => QuestSystemRepository.Instance.QuestSystem.GetShardsMaxCost(hero.GetID()) - hero.Shards;

    /// <summary>The first shards of a heroine are also how the player meets her. What she can't use becomes dust.</summary>
    public void ClaimHeroShardReward(string customerId, string spriteId, int rewardAmount, bool sendNotifications)
    {
        if ((Quests.QuestHeroes.GetQuestHero(customerId) ?? Meet(customerId)) is not { } hero)
        {
            Log.Warning($"ClaimHeroShardReward: unknown customer '{customerId}', sprite '{spriteId}', amount {rewardAmount}");
            return;
        }
        var used = Math.Min(Math.Max(0, Room(hero)), rewardAmount);
        if (used > 0) AddShardsToHero(hero, used, spriteId, sendNotifications);
        if (used < rewardAmount) AddShardDust(hero, rewardAmount - used, sendNotifications && used == 0);
    }

    QuestHero? Meet(string customerId)
    {
        if (CustomersRepository.Instance.GetByID(customerId) is not { } customer) return null;
        var hero = new QuestHero(customer);
        Quests.QuestHeroes.AddUnboughtHero(hero);
        NotifyAll("OnUnlockHero", hero);
        return hero;
    }

    void AddShardsToHero(QuestHero hero, int amount, string spriteId, bool isTold)
    {
        hero.AddShards(amount);
        NotifyAll("OnQuestHeroAddShards", hero);
        if (isTold) UIController.Instance.ItemReceived(LocalizationRepository.GetText(hero.GetID()), spriteId, amount);
    }

    void AddShardDust(QuestHero hero, int shards, bool isTold)
    {
        var dust = ShardsExchangeController.Instance.GetShardDustsForHero(hero.GetID(), shards);
        CurrenciesController.Instance.Put(ShardDust.ValueOf(dust));
        CurrenciesController.Instance.FleshCurrency(ShardDust.Id);
        if (isTold) UIController.Instance.ItemReceived(LocalizationRepository.GetText(ShardDust.Id), ShardDust.Id, dust);
    }
}
