namespace NSQuest;

using NSConsumables.Model;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSCraft.Save;
using NSCustomer;
using NSCustomer.Model;
using NSIAP;
using NSInventory;
using NSQuest.Model;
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
        Quests.ReinstanceQuestRuns();
        foreach (var hero in Quests.QuestHeroes.InShop) hero.Reinstance();
    }

    // ---- windows

    public void OpenQuestPanel() => NotifyAll("OnOpenQuestPanel");
    public void OpenBuyQuestWindow(Quest quest) => NotifyAll("OnOpenBuyQuestWindow", quest);
    public void OpenBuyQuestSlotWindow() => NotifyAll("OnOpenBuyQuestSlotWindow");

    /// <summary>Only with a party to send, and never two against one boss.</summary>
    public void OpenPartySelectionWindow(QuestInstance quest)
    {
        var runs = Quests.QuestRuns;
        if (runs.Count >= Quests.QuestSlotCount)
        {
            if (Quests.MaxSlotCount) InfoText.Instance.RefuseLocalized("QuestSlotFull");
            else OpenBuyQuestSlotWindow();
        }
        else if (runs.Exists(run => run.BossFight && run.QuestInstance == quest)) InfoText.Instance.RefuseLocalized("BossBattleInProgress");
        else NotifyAll("OnOpenPartySelectionWindow", quest);
    }

    public void SetQuestsForIsland(Island island) => NotifyAll("OnSetQuestForIsland", island);
    public void AddQuestBoost(StringStack stack) => NotifyAll("OnAddQuestBoost", stack);

    public void CloseQuestResult()
    {
        Quests.UnsettledRun = null;
        NotifyAll("OnCloseQuestResult");
    }

    public void OpenEquipHero(QuestHero hero, List<QuestHero> order) => NotifyAll("OnOpenEquipHero", hero, order);
    public void EqupiHeroSelectEquipmen() => NotifyAll("OnEqupiHeroSelectEquipmen");
    public void OpenHeroAddExperience(StringStack stack) => NotifyAll("OnOpenHeroAddExperience", stack);
    public void OpenHeroAddPower(StringStack stack) => NotifyAll("OnOpenHeroAddPower", stack);
    public void OpenItemRepairWindow(QuestHero hero, KeyCraftedItemPair slotCraftedItem) => NotifyAll("OnOpenItemRepairWindow", hero, slotCraftedItem);

    // ---- what others tell through it

    public void QuestsRunFinished(QuestRun run) => NotifyAll("OnQuestsRunFinished", run);
    public void NoRoomFor(string component) => NotifyAll("OnNoRoomFor", component);
    public void QuestHeroAddShards(QuestHero hero) => NotifyAll("OnQuestHeroAddShards", hero);
    public void QuestHeroAddExperince(QuestHero hero) => NotifyAll("OnQuestHeroAddExperince", hero);
    public void HeroChangedStats(QuestHero hero) => NotifyAll("OnHeroChangedStats", hero);
    public void HeroRestFinished(QuestHero hero) => NotifyAll("OnHeroRestFinished", hero);

    // ---- quests

    public void BuyQuest(Quest quest, Currency price)
    {
        if (CurrenciesController.Instance.TakeWithoutQuestion(price)) NotifyAll("OnQuestUnlocked", Quests.UnlockQuest(quest));
    }

    public void BuyQuestSlot(Currency price)
    {
        if (CurrenciesController.Instance.Take(price)) UnlockQuestSlot();
    }

    public void StartQuest(QuestInstance quest, List<QuestHero> heroes, Consumable? boost)
    {
        var run = new QuestRun(quest, heroes, boost);
        Quests.AddQuestRun(run);
        foreach (var hero in heroes) Quests.QuestHeroes.MoveOutOfShop(hero);
        NotifyAll("OnStartQuest", run);
    }

    /// <summary>The party is greeted: it goes to rest, and the player gets what it brought.</summary>
    public void ClaimQuestRun(QuestRun run)
    {
        if (!Quests.RemoveQuestRun(run)) return;
        Quests.UnsettledRun = run;
        var homecoming = new QuestHomecoming(run);
        homecoming.Rest();
        homecoming.Learn();
        if (run.IsQuestRunSuccess)
        {
            homecoming.HandOver();
            NotifyAll("OnQuestRunSuccesfull", run);
            homecoming.GiveExperience();
            if (run.BossFight) run.QuestInstance.AddLevel();
            else run.QuestInstance.AddRun();
        }
        else
        {
            homecoming.GiveExperience();
            NotifyAll("OnQuestRunFail", run);
        }
        NotifyAll("OnClaimQuestRun", run);
    }

    // ---- heroines

    public void UnlockHero(QuestHero hero)
    {
        Quests.QuestHeroes.AddUnboughtHero(hero);
        NotifyAll("OnUnlockHero", hero);
    }

    public void UnlockSkill(QuestHero hero, SkillModel skill)
    {
        var price = QuestSystemRepository.Instance.QuestSystem.PriceToUnlockSkills[hero.Customer.Skills.IndexOf(skill.GetID())];
        if (!CurrenciesController.Instance.Take(Gold.ValueOf(price))) return;
        hero.UnlockSkill(skill);
        NotifyAll("OnUnlockSkill", hero, skill);
    }

    public List<QuestHero> RestingHeroes => Quests.QuestHeroes.InShop.FindAll(hero => hero.Resting);
    public Crystal HealAllPrice => TimeToCrystalRepository.Instance.GetCrystalPrice((long)RestingHeroes.Sum(hero => hero.Timer!.Remaining.TotalSeconds));

    public void HealAllQuestHeroes()
    {
        if (!CurrenciesController.Instance.Take(HealAllPrice, this)) return;
        foreach (var hero in RestingHeroes) hero.InstantRest();
    }

    // ---- gear

    public void HeroEquipCraftedItem(QuestHero hero, CraftedItem item, ListListModelString slot)
    {
        hero.Equip(new KeyCraftedItemPair(slot.GetID(), item));
        InventoryController.Instance.TakeCraftedItems(item, 1);
        NotifyAll("OnHeroEquipCraftedItem", hero);
    }

    public void HeroUnequpCraftedItem(QuestHero hero, ListListModelString slot, CraftedItem item)
    {
        hero.Unequip(slot.GetID());
        InventoryController.Instance.PutCraftedItems(item, 1);
        NotifyAll("OnHeroUnequpCraftedItem", hero);
    }

    /// <summary>Gold mends gear only for patrons; others are told of the pass.</summary>
    static bool IsPatron()
    {
        if (IAPController.Instance.SubscriptionOfferHolder.IsSubscribed) return true;
        IAPController.Instance.OpenSubscriptionWindow(true);
        return false;
    }

    public void RepairItem(QuestHero hero, KeyCraftedItemPair slotCraftedItem)
    {
        if (IsPatron() && CurrenciesController.Instance.Take(slotCraftedItem.Value.RepairGoldPrice)) RepairHerosItem(hero, slotCraftedItem);
    }

    public void RepairItemCrystal(QuestHero hero, KeyCraftedItemPair slotCraftedItem)
    {
        if (CurrenciesController.Instance.Take(slotCraftedItem.Value.RepairCrystalPrice, slotCraftedItem)) RepairHerosItem(hero, slotCraftedItem);
    }

    public void RepairAllItems(Dictionary<QuestHero, KeyCraftedItemPair> brokenItems)
    {
        if (IsPatron() && CurrenciesController.Instance.Take(Gold.ValueOf(brokenItems.Values.Sum(broken => broken.Value.RepairGoldPrice.Value)))) RepairAll(brokenItems);
    }

    public void RepairAllItemsCrystal(Dictionary<QuestHero, KeyCraftedItemPair> brokenItems)
    {
        if (CurrenciesController.Instance.Take(Crystal.ValueOf(brokenItems.Values.Sum(broken => broken.Value.RepairCrystalPrice.Value)), this)) RepairAll(brokenItems);
    }

    /// <summary>Whoever hears of a repair may take it off the list.</summary>
    void RepairAll(Dictionary<QuestHero, KeyCraftedItemPair> brokenItems)
    {
        foreach (var (hero, broken) in brokenItems.ToArray()) RepairHerosItem(hero, broken);
    }

    public void RepairHerosItem(QuestHero hero, KeyCraftedItemPair slotCraftedItem)
    {
        hero.Equip(slotCraftedItem);
        Quests.UnsettledRun?.Repaired(hero);
        NotifyAll("OnRepairHerosItem", hero, slotCraftedItem);
    }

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
        UnlockHero(hero);
        return hero;
    }

    void AddShardsToHero(QuestHero hero, int amount, string spriteId, bool isTold)
    {
        hero.AddShards(amount);
        QuestHeroAddShards(hero);
        if (isTold) UIController.Instance.ItemReceived(LocalizationRepository.GetText(hero.GetID()), spriteId, amount);
    }

    void AddShardDust(QuestHero hero, int shards, bool isTold)
    {
        var dust = ShardsExchangeController.Instance.GetShardDustsForHero(hero.GetID(), shards);
        CurrenciesController.Instance.Put(ShardDust.ValueOf(dust));
        CurrenciesController.Instance.FleshCurrency(ShardDust.Id);
        NotifyAll("OnShardDustEarned", dust);
        if (isTold) UIController.Instance.ItemReceived(LocalizationRepository.GetText(ShardDust.Id), ShardDust.Id, dust);
    }
}
