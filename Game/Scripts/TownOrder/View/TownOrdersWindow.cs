namespace NSTownOrder.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSDaily;
using NSTownOrder.Model;
using NSTownOrder.Save;
using NSTutorial;

/// <summary>Who in the town orders: how close each chest is, and what has to be learned for the others.</summary>
public sealed class TownOrdersWindow : PanelView
{
    const string InfoLibraryEntryId = "TownOrders";

    [Authored] TownOrderCard townOrderCard;
    [Authored] Slider orderSlider;
    [Authored] Label orderSliderText, crystalsCountText, maxDailyOrdersText;
    [Authored] Button claimCrystalsButton;
    [Authored] Dot townOrderNotification;
    readonly List<TownOrderCard> townOrderCards = [];

    static TownOrderController Controller => TownOrderController.Instance;
    static TownOrderHolder Orders => Controller.TownOrderHolder;
    static TownOrderSystem Rules => TownOrderSystemRepository.Instance.TownOrderSystem;

    public static string OrdersToday => $"{LocalizationRepository.GetText("MaxTownDailyOrders")} {Orders.DailyOrdersCount}/{Rules.MaxDailyOrders}";

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Controller.Attach(this);
        DailyController.Instance.Attach(this);
        townOrderNotification.Ask(() => Sign.Red(Orders.CanClaimCrystals));
    }

    [ObserverMethod]
    void OnOpenTownOrders()
    {
        Open();
        crystalsCountText.Text = $"x{Rules.CompletedOrdersCrystalReward.Value}";
        ShowOrdersToday();
        var open = Orders.TownOrderInstances;
        var locked = TownOrderRepository.Instance.GetAll(row => !open.Exists(order => order.GetID() == row.GetID()));
        Fill(townOrderCard, townOrderCards, open.Select(order => order.TownOrder).Concat(locked), (card, row) =>
        {
            if (open.Find(order => order.GetID() == row.GetID()) is { } order) card.Setup(order);
            else card.SetupLocked(row);
        });
        SetupSlider();
        Controller.SeeTownOrders();
    }

    void ShowOrdersToday() => maxDailyOrdersText.SetLocalize(() => OrdersToday);
    /// <summary>Only after this are they counted anew.</summary>
    [ObserverMethod] void OnNewDayStarted() => After(0, ShowOrdersToday);

    void SetupSlider()
    {
        orderSlider.Value = Math.Min(1, (float)Orders.CompletedOrders / Rules.CompletedOrdersToReward);
        orderSliderText.SetLocalize(() => $"{LocalizationRepository.GetText("TownOrdersRewardInfo")} {Orders.CompletedOrders}/{Rules.CompletedOrdersToReward}");
        claimCrystalsButton.Interactable = Orders.CanClaimCrystals;
    }

    void OnTapClaimCrystals()
    {
        SoundController.Instance.PlaySound("TaskDone");
        Controller.ClaimCrystalsReward();
        UIController.Instance.ItemReceived(LocalizationRepository.GetText(Crystal.Id), Crystal.Id, (int)Rules.CompletedOrdersCrystalReward.Value);
        SetupSlider();
    }

    void OnTapInfo() => TutorialController.Instance.ShowLibraryEntry(InfoLibraryEntryId);

    /// <summary>Back to the town.</summary>
    protected override void OnTapClose() => Close();
}
