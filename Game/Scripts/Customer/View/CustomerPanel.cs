namespace NSCustomer.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSCounter;
using NSCraft;
using NSCustomer.Save;
using NSInventory;
using NSQuillet;

/// <summary>Across the counter: who is waiting, what she wants, and everything that can be tried before it is sold.</summary>
public sealed partial class CustomerPanel : PanelView
{
    [Authored] CustomerPortrait buyer;
    [Authored] ImageText comment;
    [Authored] Label othersText;
    [Authored] SceneObject others, tricks;
    [Authored] RectTransform behindCounter, standing, beforeCounter;
    [Authored] SuggestionView suggestionView;
    [Authored] OpacityGroup counter;
    /// <summary>Those who wait, in the order in which they came.</summary>
    readonly List<CustomerInstance> waiting = [];
    /// <summary>What a sale brings is seen to arrive before the next customer begins her story.</summary>
    const float EarningSeconds = 2.1f;
    CustomerInstance? customer;
    Vector2 usualSize;
    int told;

    public bool IsServing => IsOpen || buyer.IsLastSeen;

    static CustomerController Customers => CustomerController.Instance;
    static CurrenciesController Wallet => CurrenciesController.Instance;
    static void Play(string sound) => SoundController.Instance.PlaySound(sound);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        usualSize = beforeCounter.SizeDelta;
        usualPriceColor = priceText.Color;
        Customers.Attach(this);
        QuilletController.Instance.Attach(this);
    }

    /// <summary>On low screens all moves closer together; on narrow ones she looks over the window instead of standing beside it.</summary>
    protected override void WhenResized()
    {
        const float low = 1040, flat = 900, narrow = 1600, counters = 760, over = 700, tall = 990, name = 56;
        var screen = Rect.Size;
        var (isLow, isNarrow, height) = (screen.Y < low, screen.X < narrow, screen.Y < low ? 100 : 136);
        beforeCounter.AnchoredPosition = new Vector2(-48, isLow ? 24 : 64);
        comment.Rect.SizeDelta = new Vector2(1104, height);
        comment.Rect.AnchoredPosition = new Vector2(screen.Y < flat ? -40 - counters : -40, height - 136 - (isLow ? 8 : 0) + (isNarrow ? name : 0));
        behindCounter.AnchoredPosition = new Vector2(0, isNarrow ? over : 0);
        // The counter hides more of her, never the screen's edge.
        standing.AnchoredPosition = new Vector2(0, isNarrow ? Math.Min(0, screen.Y - over - tall) : 0);
    }

    void Welcome(CustomerInstance next)
    {
        Setup(next);
        Customers.StartCustomerIntroStory(next);
    }

    void Setup(CustomerInstance next)
    {
        comment.Hide();
        customer = next;
        buyer.Setup(next);
        suggestionView.Setup(next);
        Refresh();
        // The first customers are sold to without haggling: no empty stretch is left where it would be.
        beforeCounter.SizeDelta = usualSize - new Vector2(0, tricks.ActiveSelf ? 0 : 208);
        ShowOthers();
    }

    void Say(List<string> own, Func<string> shared, string gesture, string face)
    {
        comment.SetupLocalizedText(own.PickRandom() ?? shared());
        buyer.React(gesture, face);
    }

    // ---- who waits

    void ShowOthers()
    {
        others.SetActive(waiting.Count > 1);
        if (customer != null) othersText.SetLocalize("HaggleWaiting", $"{waiting.IndexOf(customer) + 1}", $"{waiting.Count}");
    }

    void Step(int by) => Welcome(waiting[(waiting.IndexOf(customer!) + by + waiting.Count) % waiting.Count]);
    void OnTapNextCustomer() => Step(1);
    void OnTapPreviousCustomer() => Step(-1);

    [ObserverMethod]
    void OnCustomerReadyToBuy(CustomerInstance ready)
    {
        // She may have been here before, with other wishes.
        if (waiting.IndexOf(ready) is >= 0 and var place) waiting[place] = ready;
        else waiting.Add(ready);
        ShowOthers();
    }

    [ObserverMethod]
    void OnShowCustomerPanel(CustomerInstance shown)
    {
        var here = Customers.Customers.ReadyToBuy;
        waiting.RemoveAll(other => other != shown && !here.Contains(other));
        Open();
        Welcome(shown);
        ShowCounter();
    }

    /// <summary>Who has a story to tell first isn't seen behind the counter before it, and not pressed before that has gone.</summary>
    void ShowCounter()
    {
        var isTold = QuilletController.Instance.IsPlaying;
        (counter.Alpha, counter.Interactable) = (isTold ? 0 : 1, !isTold && !Entrance.IsScreenLeaving);
    }

    [ObserverMethod] void OnStoryCompleted(string story) => buyer.StepBack();

    protected override void EachFrame()
    {
        if (!counter.Interactable) ShowCounter();
        if (IsOpen && told != Notifier.Told) Refresh();
    }

    /// <summary>Meanwhile goods can be used up, taken apart or locked, and energy comes in: what is gone isn't sold.</summary>
    void Refresh()
    {
        told = Notifier.Told;
        ShowWindow();
        ShowItem(customer!);
        ShowHaggling(customer!);
        suggestionView.Refresh();
    }

    /// <summary>Before she has told her story nothing can be begun that it would tear away.</summary>
    void ShowWindow() =>
        suggestionView.Object.SetActive(!QuilletController.Instance.IsPlaying && !Customers.Customers.IsIntroStoryReady(customer!));

    [ObserverMethod]
    void OnSellItem(CustomerInstance sold)
    {
        if (IsOpen && waiting is [var last] && last == sold) buyer.SeeOffLast("Happy");
        Leave(sold, "Happy", EarningSeconds);
    }

    [ObserverMethod]
    void OnRefuseCustomer(CustomerInstance refused)
    {
        Play("HaggleRefusal");
        Leave(refused, "Worried", 0);
    }

    void Leave(CustomerInstance gone, string face, float pause)
    {
        var place = waiting.IndexOf(gone);
        waiting.Remove(gone);
        if (!IsOpen) return;
        if (waiting.Count == 0) UIController.Instance.ShowMainScreen();
        else
        {
            // Quick hands go on selling; nobody is refused unseen.
            Pointer.Renewed(Object, mayGoOn: pause > 0);
            if (gone == customer) buyer.SeeOff(face);
            var next = waiting[Math.Max(0, place) % waiting.Count];
            Setup(next);
            After(pause, () =>
            {
                if (IsOpen && customer == next && !PlaceGround.IsOpen) Customers.StartCustomerIntroStory(next);
            });
        }
    }

    // ---- selling

    void OnTapSell()
    {
        var (asked, item) = (customer, customer!.CraftedItem!);
        if (!InventoryController.Instance.CraftedItems.IsCraftedItemLocked(item.GetID())) Sell();
        else
            UIController.Instance.OpenYesNoWindow(LocalizationRepository.GetText("Item locked"), LocalizationRepository.GetText("ItemLockedQuestion"), Sell,
                new Topic(item.Id, () => customer == asked));
    }

    void Sell()
    {
        // The next customer stands here as soon as it is sold.
        var (gold, experience) = (customer!.SellGoldPrice, customer.Blueprint.Experience);
        Customers.SellItem(customer);
        var pickups = PickupController.Instance;
        pickups.Pickup(goldPlace.Position, gold);
        pickups.Pickup(energyPlace.Position, Energy.ValueOf(CounterController.Instance.CounterHolder.SaleEnergy));
        pickups.Pickup(experiencePlace.Position, FlyingTargets.Instance.Experience, "Experience", experience, () => { });
        Play("SellItem");
    }

    void OnTapRestock()
    {
        var type = customer!.Blueprint.Type;
        UIController.Instance.ShowMainScreen();
        CraftController.Instance.OpenCraftPanel(type);
    }

    void OnTapInfo() => CraftController.Instance.ShowBlueprintInfoPanel(customer!.CraftedItem!);
}
