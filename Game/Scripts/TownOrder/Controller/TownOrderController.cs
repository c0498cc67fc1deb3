namespace NSTownOrder;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCounter;
using NSCraft;
using NSInventory;
using NSServer;
using NSTownOrder.Save;
using NSTutorial;

/// <summary>The town orders goods, one order at a time. Marlo brings it, waits for it and carries it away.</summary>
public sealed class TownOrderController : MonoController<TownOrderController>
{
    static int MerchantLevel => TownOrderSystemRepository.Instance.TownOrderSystem.MerchantLevel;

    public TownOrderHolder TownOrderHolder => Profile.Instance.ProfileData!.TownOrderHolder;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    /// <summary>The first time he tells how it goes.</summary>
    public void OpenTownOrderPanel()
    {
        if (!TownOrderHolder.IsTutorialCompleted) TutorialController.Instance.TutorialHolder.CreateInstance("TownOrderStory");
        NotifyAll("OnOpenTownOrderPanel");
    }

    /// <summary>Who orders, and what for.</summary>
    public void OpenTownOrders() => NotifyAll("OnOpenTownOrders");

    public void AcceptTownOrder()
    {
        if (TownOrderHolder.CurrentTownOrderInstance is not { InProgress: false } order) return;
        order.AcceptTownOrder();
        NotifyAll("OnAcceptTownOrder");
    }

    // ---- delivery

    public void SellTownOrder(TownOrderInstance order)
    {
        if (!CanSell(order)) return;
        if (InventoryController.Instance.CraftedItems.GetCraftedItemStack(order.CraftedItem!)?.Amount >= order.CraftCount) FinishSellingTownOrder(order);
        else
            UIController.Instance.OpenYesNoWindow(LocalizationRepository.GetText("SellRareItems"), LocalizationRepository.GetText("SellRareItemsQuestion"),
                () => FinishSellingTownOrder(order), new Topic(order.CraftedItem!.Id, () => CanSell(order)));
    }

    bool CanSell(TownOrderInstance order) => order == TownOrderHolder.CurrentTownOrderInstance && order is { Active: true, InProgress: true, CanSendOrder: true };

    /// <summary>Simple pieces go first. Whoever hears of it still sees the order as it was.</summary>
    void FinishSellingTownOrder(TownOrderInstance order)
    {
        var qualities = BlueprintQualityRepository.Instance.GetAll();
        for (var i = 0; i < order.CraftCount; i++)
        {
            var item = order.HeldStacks.MinBy(stack => Array.IndexOf(qualities, stack.Item.BlueprintQuality))!.Item;
            CurrenciesController.Instance.Put(item.Gold);
            CurrenciesController.Instance.Put(Energy.ValueOf(CounterController.Instance.CounterHolder.SaleEnergy));
            PlayerLevelController.Instance.AddExperience(item.Blueprint.Experience);
            InventoryController.Instance.TakeCraftedItems(item, 1);
        }
        NotifyAll("OnSellTownOrder", order);
        TownOrderHolder.TownOrderCompleted();
        TownOrderEnded(order);
        order.SellTownOrder();
    }

    public void TownOrderEnded(TownOrderInstance order)
    {
        TownOrderHolder.TownOrderEnded();
        NotifyAll("OnTownOrderEnded", order);
    }

    // ---- rewards

    public void ClaimChest(TownOrderInstance order)
    {
        if (!order.CanClaimChest) return;
        order.ClaimChest();
        NotifyAll("OnTownOrderClaimChest", order);
        Server.Instance.SavePlayerProfile();
    }

    public void ClaimCrystalsReward()
    {
        if (!TownOrderHolder.CanClaimCrystals) return;
        CurrenciesController.Instance.Put(TownOrderSystemRepository.Instance.TownOrderSystem.CompletedOrdersCrystalReward);
        TownOrderHolder.PayCrystals();
        NotifyAll("OnTownOrderClaimCrystalsReward");
    }

    // ---- told by the orders

    public void SendNewTownOrder(TownOrderInstance order) => NotifyAll("OnSendNewTownOrder", order);
    public void UnlockedTownOrder(TownOrderInstance order) => NotifyAll("OnUnlockedTownOrder", order);

    public void TownOrderCoolDownCompleted(TownOrderInstance order)
    {
        TownOrderHolder.SendNewTownOrder();
        NotifyAll("OnTownOrderCoolDownCompleted", order);
    }

    public void SeeTownOrders()
    {
        TownOrderHolder.SeeTownOrders();
        NotifyAll("OnSeeTownOrders");
    }

    // ---- from a certain level on

    [ObserverMethod]
    void OnInitializeControllers()
    {
        if (PlayerLevelController.Instance.CurrentLevel < MerchantLevel) PlayerLevelController.Instance.Attach(this);
        else TownOrderHolder.Reinstance();
    }

    [ObserverMethod]
    void OnLevelUp(PlayerLevel level)
    {
        if (level.LevelNumber < MerchantLevel) return;
        PlayerLevelController.Instance.Detach(this);
        TownOrderHolder.Reinstance();
    }

    [ObserverMethod] void OnGameStarted() => NotifyAll("OnSpawnMarlo");
}
