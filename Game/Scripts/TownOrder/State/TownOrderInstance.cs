namespace NSTownOrder.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Model;
using NSCraft.Save;
using NSInventory;
using NSQuest;
using NSTownOrder.Model;

/// <summary>How a part of the town stands with the shop, and what it wants just now.</summary>
public sealed class TownOrderInstance : Model
{
    [Saved] string id = "";
    [Saved] Timer? timerOrder, timerCoolDown;
    [Saved] CraftedItem? craftedItem;
    [Saved] int craftCount, tokenCount;

    TownOrderInstance() { }
    public TownOrderInstance(TownOrder order) => id = order.GetID();

    static TownOrderSystem Rules => TownOrderSystemRepository.Instance.TownOrderSystem;

    public override string GetID() => id;
    /// <summary>Its row is in the table.</summary>
    public bool IsKnown => TownOrderRepository.Instance.GetByID(id) != null;
    public TownOrder TownOrder => TownOrderRepository.Instance.GetByID(id)!;
    public Timer? TimerOrder => timerOrder;
    public Timer? TimerCoolDown => timerCoolDown;
    public CraftedItem? CraftedItem => craftedItem;
    public int CraftCount => craftCount;
    public int TokenCount => tokenCount;
    /// <summary>An order is open.</summary>
    public bool Active => BlueprintRepository.Instance.GetByID(craftedItem?.Id) != null;
    /// <summary>It was accepted, and its time runs.</summary>
    public bool InProgress => timerOrder is { Initialized: true };
    public bool IsAvailable => timerCoolDown is not { Initialized: true };
    public bool CanClaimChest => tokenCount >= TownOrder.TokensNeedForChest && HasWish;
    /// <summary>The player can craft something that it likes: blueprints may have left the tables since it first came.</summary>
    public bool HasWish => Wishes.Any();

    /// <summary>What the shop has of the ordered goods, in any quality.</summary>
    public IEnumerable<CraftedItemStack> HeldStacks => InventoryController.Instance.CraftedItems.GetAllStacks().Where(stack => stack.Item.Id == craftedItem?.Id);
    public long HeldCount => HeldStacks.Sum(stack => stack.Amount);
    public bool CanSendOrder => HeldCount >= craftCount;

    // ---- an order

    public void SetupNewOrder()
    {
        craftedItem = new CraftedItem(GetBlueprint(), BlueprintQualityRepository.Instance.BasicQuality);
        craftCount = Rules.GetCraftCount(PlayerLevelController.Instance.CurrentLevel);
    }

    public void AcceptTownOrder() => SetupTimerOrder(TimeSpan.FromSeconds(Rules.TimeToCompleteOrder));

    /// <summary>It was delivered.</summary>
    public void SellTownOrder()
    {
        End(Rules.TimeCoolDownOrder);
        tokenCount += TownOrder.OrderRewardTokens;
    }

    public void Refuse() => TimerOrderCompleted();

    void TimerOrderCompleted()
    {
        End(Rules.TimeCoolDownPenaltyOrder);
        TownOrderController.Instance.TownOrderEnded(this);
    }

    void End(int coolDown)
    {
        timerOrder?.Cancel();
        timerOrder = null;
        craftedItem = null;
        craftCount = 0;
        SetupTimerCoolDown(TimeSpan.FromSeconds(coolDown));
    }

    void TimerCoolDownCompleted()
    {
        timerCoolDown = null;
        TownOrderController.Instance.TownOrderCoolDownCompleted(this);
    }

    void SetupTimerOrder(TimeSpan time)
    {
        timerOrder = Timer.For(time);
        timerOrder.Task!.Then(TimerOrderCompleted);
    }

    void SetupTimerCoolDown(TimeSpan time)
    {
        timerCoolDown = Timer.For(time);
        timerCoolDown.Task!.Then(TimerCoolDownCompleted);
    }

    public void Reinstance()
    {
        if (Active) timerOrder?.Resume(SetupTimerOrder, TimerOrderCompleted);
        else timerOrder = null;
        timerCoolDown?.Resume(SetupTimerCoolDown, TimerCoolDownCompleted);
    }

    // ---- what it asks for

    IEnumerable<string> Wishes => TownOrder.ItemTypes.Where(type => Researched(type).Any());
    static IEnumerable<Blueprint> Researched(string type) => TownOrderHolder.Researched.Where(row => row.Type == type);

    Blueprint GetBlueprint()
    {
        var type = Wishes.ToArray().PickRandom()!;
        var tiers = Rules.GetBlueprintTierRange(QuestController.Instance.Quests.QuestInstances.Count);
        return Researched(type).ToArray().PickRandom(row => tiers.InRange(row.Tier)) ?? GetHighestTier(type);
    }

    static Blueprint GetHighestTier(string type) => Researched(type).Reverse().MaxBy(row => row.Tier)!;

    /// <summary>The window of masterpieces hands out what lies in it.</summary>
    public void ClaimChest()
    {
        tokenCount -= TownOrder.TokensNeedForChest;
        var item = new CraftedItem(GetHighestTier(Wishes.ToArray().PickRandom()!), Rules.GetWeightBlueprintQuality());
        CraftController.Instance.MasterpieceCrafted(item, null);
    }
}
