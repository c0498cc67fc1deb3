namespace NSTownOrder.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft.Save;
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

    public override string GetID() => id;
    public TownOrder TownOrder => TownOrderRepository.Instance.GetByID(id)!;
    public Timer? TimerOrder => timerOrder;
    public Timer? TimerCoolDown => timerCoolDown;
    public CraftedItem? CraftedItem => craftedItem;
    public int CraftCount => craftCount;
    public int TokenCount => tokenCount;
    public bool Active => craftedItem != null;
    public bool InProgress => timerOrder != null;
    public bool IsAvailable => false;
    public bool CanSendOrder => false;
    public bool CanClaimChest => tokenCount >= TownOrder.TokensNeedForChest;

    public void SetupNewOrder() { }
    public void AcceptTownOrder() { }
    public void SellTownOrder() { }
    public void Refuse() { }
    public void ClaimChest() { }
    public void Reinstance() { }
}
