namespace NSTownOrder.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCounter;
using NSCraft;
using NSDaily;
using NSTownOrder.Save;
using NSTutorial;
using NSTutorial.View;

/// <summary>Marlo's order: to accept, to craft for, and to hand over.</summary>
public sealed class TownOrderPanel : PanelView
{
    [Authored] SceneObject acceptButton, sellButton, craftButton, cancelButton, fullChest;
    [Authored] Label itemName, craftCount, tokenCount, itemLevel, itemCount, itemGoldPrice, townOrderName, orderSliderText, maxDailyOrdersText, timeInfo;
    [Authored] Image[] tokenIcons;
    [Authored] Image item, typeIcon, shopBackground, shopTypeIcon, shopChestIcon;
    [Authored] Slider orderSlider;
    [Authored] TimerTextView timerTextView;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    readonly List<Image> shopTypeIcons = [];
    TownOrderInstance? townOrderInstance;

    static TownOrderController Controller => TownOrderController.Instance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Controller.Attach(this);
        DailyController.Instance.Attach(this);
        DialogueController.Instance.Attach(this);
    }

    /// <summary>He speaks in front of the panel.</summary>
    [ObserverMethod] void OnShowDialoguePanel() => characterPrefabHolder.Hide();
    [ObserverMethod] void OnHideDialoguePanel() => characterPrefabHolder.Show();

    [ObserverMethod]
    void OnOpenTownOrderPanel()
    {
        townOrderInstance = Controller.TownOrderHolder.CurrentTownOrderInstance;
        if (townOrderInstance is not { Active: true, IsKnown: true } order)
        {
            Log.Error($"TownOrderPanel invalid order: instance {townOrderInstance?.GetID()}, craftedItem {townOrderInstance?.CraftedItem?.Id}, " +
                $"blueprint {BlueprintRepository.Instance.GetByID(townOrderInstance?.CraftedItem?.Id)?.GetID()}, townOrder {TownOrderRepository.Instance.GetByID(townOrderInstance?.GetID())?.GetID()}");
            return;
        }
        Open();
        characterPrefabHolder.Setup(MarloChibiView.Name + "_UI");
        ShowOrder(order);
        ShowTown(order);
        SetupButtons(order);
    }

    void ShowOrder(TownOrderInstance order)
    {
        var (goods, held) = (order.CraftedItem!, order.HeldCount);
        itemName.SetLocalize(goods.Id);
        item.LoadSprite(goods.Id);
        typeIcon.LoadSprite(goods.Blueprint.Type + " Black");
        itemLevel.SetLocalize(() => LocalizationRepository.GetText("BlueprintTierType", $"{goods.Blueprint.Tier}", LocalizationRepository.GetText(goods.Blueprint.Type)));
        itemCount.Text = $"{held}";
        itemCount.Color = Theme.Current.Colour(order.CanSendOrder ? "leaf-text" : "berry-text");
        craftCount.Text = $"x{order.CraftCount}";
        itemGoldPrice.Text = (goods.Gold.Value * order.CraftCount).ToFormattedString();
        tokenCount.Text = $"{order.TownOrder.OrderRewardTokens}";
    }

    void ShowTown(TownOrderInstance order)
    {
        var town = order.TownOrder;
        townOrderName.SetLocalize(() => LocalizationRepository.GetText("OrderFrom", LocalizationRepository.GetText(town.GetID())));
        shopBackground.LoadSprite(town.OrderBackground);
        shopChestIcon.LoadSprite(town.ChestIcon);
        foreach (var icon in tokenIcons) icon.LoadSprite(town.TokenIcon);
        Fill(shopTypeIcon, shopTypeIcons, town.ItemTypes, (icon, type) => icon.LoadSprite(type));
        orderSlider.Value = Math.Min(1, (float)order.TokenCount / town.TokensNeedForChest);
        orderSliderText.Text = $"{order.TokenCount}/{town.TokensNeedForChest}";
        fullChest.SetActive(order.CanClaimChest);
        ShowOrdersToday();
    }

    void ShowOrdersToday() => maxDailyOrdersText.SetLocalize(() => TownOrdersWindow.OrdersToday);
    /// <summary>Only after this are they counted anew.</summary>
    [ObserverMethod] void OnNewDayStarted() => After(0, ShowOrdersToday);

    void SetupButtons(TownOrderInstance order)
    {
        acceptButton.SetActive(!order.InProgress);
        cancelButton.SetActive(order.InProgress);
        sellButton.SetActive(order.InProgress && order.CanSendOrder);
        craftButton.SetActive(order.InProgress && !order.CanSendOrder);
        timeInfo.Object.SetActive(!order.InProgress);
        timeInfo.SetLocalize(() => LocalizationRepository.GetText("TimeToDeliver",
            LocalizationController.Instance.LocalizeStaticTime(TimeSpan.FromSeconds(TownOrderSystemRepository.Instance.TownOrderSystem.TimeToCompleteOrder))));
        if (order.TimerOrder is { } timer) timerTextView.Setup(timer);
        else timerTextView.Hide();
    }

    // ---- what the player does

    void OnTapAccept()
    {
        Controller.AcceptTownOrder();
        SetupButtons(townOrderInstance!);
    }

    void OnTapSell() => Controller.SellTownOrder(townOrderInstance!);

    void OnTapCraft()
    {
        var type = townOrderInstance!.CraftedItem!.Blueprint.Type;
        Close();
        CraftController.Instance.OpenCraftPanel(type);
    }

    void OnTapRefuse()
    {
        townOrderInstance!.Refuse();
        Close();
    }

    void OnTapInfo() => CraftController.Instance.ShowBlueprintInfoPanel(townOrderInstance!.CraftedItem!);
    protected override void OnTapClose() => Close();

    // ---- what becomes of it

    /// <summary>What is seen flying is the price of simple goods; finer ones paid more.</summary>
    [ObserverMethod]
    void OnSellTownOrder(TownOrderInstance? order)
    {
        if (order is not { CraftedItem: { } goods })
        {
            Log.Error("townOrderInstance = null");
            return;
        }
        var (from, pickups) = (sellButton.Transform.Position, PickupController.Instance);
        pickups.Pickup(from, Gold.ValueOf(goods.Gold.Value * order.CraftCount));
        pickups.Pickup(from, FlyingTargets.Instance.Experience, "Experience", order.CraftCount * goods.Blueprint.Experience, () => { });
        pickups.Pickup(from, Energy.ValueOf(CounterController.Instance.CounterHolder.SaleEnergy * order.CraftCount));
        SoundController.Instance.PlaySound("SellItem");
        if (Scenes.Find<TutorialLockButtonTown>() is { } town)
            pickups.Pickup(tokenIcons[0].Transform.Position, town.Transform, order.TownOrder.TokenIcon, order.TownOrder.OrderRewardTokens, () => { });
        Close();
    }

    [ObserverMethod] void OnTownOrderEnded(TownOrderInstance order) => Close();
}
