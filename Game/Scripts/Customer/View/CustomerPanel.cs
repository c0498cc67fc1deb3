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

/// <summary>Across the counter: who is waiting, what she wants, and everything that can be tried before it is sold.</summary>
public sealed partial class CustomerPanel : PanelView
{
    [Authored] CharacterPrefabHolder portrait;
    [Authored] ImageText comment;
    [Authored] Label nameText, othersText;
    [Authored] SceneObject others, tricks;
    [Authored] RectTransform behindCounter, beforeCounter;
    [Authored] SuggestionView suggestionView;
    /// <summary>Those who wait, in the order in which they came.</summary>
    readonly List<CustomerInstance> waiting = [];
    /// <summary>What a sale brings is seen to arrive before the next customer begins her story.</summary>
    const float EarningSeconds = 1.2f;
    const float SeeOffSeconds = 0.6f, SeeOffWay = -520;
    CustomerInstance? customer;
    Vector2 usualPlace, usualSize;

    static CustomerController Customers => CustomerController.Instance;
    static CurrenciesController Wallet => CurrenciesController.Instance;
    static void Play(string sound) => SoundController.Instance.PlaySound(sound);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        usualPlace = portrait.Rect.AnchoredPosition;
        usualSize = beforeCounter.SizeDelta;
        (usualPriceColor, usualEnergyColor) = (priceText.Color, EnergyOf(surcharge).Color);
        Customers.Attach(this);
    }

    /// <summary>On low screens all moves closer together; on narrow ones she looks over the window instead of standing beside it.</summary>
    protected override void WhenResized()
    {
        const float low = 1040, flat = 900, narrow = 1500, counters = 760;
        var screen = Rect.Size;
        var (isLow, height) = (screen.Y < low, screen.Y < low ? 100 : 136);
        beforeCounter.AnchoredPosition = new Vector2(-48, isLow ? 24 : 64);
        comment.Rect.SizeDelta = new Vector2(1104, height);
        comment.Rect.AnchoredPosition = new Vector2(screen.Y < flat ? -40 - counters : -40, height - 136 - (isLow ? 8 : 0));
        behindCounter.AnchoredPosition = new Vector2(0, screen.X < narrow ? 700 : 0);
    }

    void Welcome(CustomerInstance next)
    {
        Setup(next);
        Customers.StartCustomerIntroStory(next);
    }

    void Setup(CustomerInstance next)
    {
        comment.Hide();
        if (customer != next || !ReferenceEquals(customer, next)) ShowPortrait(next.GetID());
        customer = next;
        nameText.SetLocalize(() => LocalizationRepository.GetText("Haggling", LocalizationRepository.GetText(next.GetID())));
        ShowItem(next);
        ShowHaggling(next);
        // The first customers are sold to without haggling: no empty stretch is left where it would be.
        beforeCounter.SizeDelta = usualSize - new Vector2(0, tricks.ActiveSelf ? 0 : 208);
        suggestionView.Setup(next);
        ShowOthers();
    }

    void ShowPortrait(string id)
    {
        portrait.Rect.AnchoredPosition = CustomersPanelSpawnPositionRepository.Instance.GetByID(id)?.Value ?? usualPlace;
        portrait.Setup(id + "_UI", () => React("Greeting", "Idle"));
    }

    /// <summary>She makes room for the next one, and one still sees how it was for her.</summary>
    void SeeOff(string face)
    {
        if (portrait.Object.First<Figure>() is not { } figure) return;
        var (leaving, holder) = (figure.Object, portrait.Object);
        figure.Play(face, loop: true);
        leaving.SetParent(holder.Parent);
        leaving.SiblingIndex = holder.SiblingIndex;
        var (fading, place) = (leaving.GetOrAdd<OpacityGroup>(), leaving.Rect.AnchoredPosition);
        fading.BlocksPointer = false;
        Tween.Float(leaving, 1, 0, SeeOffSeconds, left =>
        {
            fading.Alpha = Math.Min(1, left * 2);
            leaving.Rect.AnchoredPosition = place + new Vector2(SeeOffWay * (1 - left), 0);
        }).Ease(Ease.OutQuad).OnEnd(leaving.Destroy);
    }

    /// <summary>With a gesture, if she knows it; else her face says it.</summary>
    void React(string gesture, string face)
    {
        if (portrait.Object.First<Figure>() is { } figure) figure.Play(figure.HasAnimation(gesture) ? gesture : face);
    }

    void Say(List<string> own, Func<string> shared, string gesture, string face)
    {
        comment.SetupLocalizedText(own.PickRandom() ?? shared());
        React(gesture, face);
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
    }

    [ObserverMethod] void OnSellItem(CustomerInstance sold) => Leave(sold, "Happy");

    [ObserverMethod]
    void OnRefuseCustomer(CustomerInstance refused)
    {
        Play("HaggleRefusal");
        Leave(refused, "Worried");
    }

    void Leave(CustomerInstance gone, string face)
    {
        var place = waiting.IndexOf(gone);
        waiting.Remove(gone);
        if (!IsOpen) return;
        if (waiting.Count == 0) UIController.Instance.ShowMainScreen();
        else
        {
            Pointer.Renewed(Object);
            if (gone == customer) SeeOff(face);
            var next = waiting[Math.Max(0, place) % waiting.Count];
            Setup(next);
            After(EarningSeconds, () =>
            {
                if (IsOpen && customer == next) Customers.StartCustomerIntroStory(next);
            });
        }
    }

    // ---- selling

    void OnTapSell()
    {
        if (!InventoryController.Instance.CraftedItems.IsCraftedItemLocked(customer!.CraftedItem!.GetID())) Sell();
        else UIController.Instance.OpenYesNoWindow(LocalizationRepository.GetText("Item locked"), LocalizationRepository.GetText("ItemLockedQuestion"), Sell);
    }

    void Sell()
    {
        // The next customer stands here as soon as it is sold.
        var (gold, experience) = (customer!.SellGoldPrice, customer.Blueprint.Experience);
        Customers.SellItem(customer);
        var pickups = PickupController.Instance;
        pickups.Pickup(sellPicture.Position, gold);
        pickups.Pickup(sellEnergyText.Transform.Position, Energy.ValueOf(CounterController.Instance.CounterHolder.SaleEnergy));
        pickups.Pickup(sellPicture.Position, FlyingTargets.Instance.Experience, "Experience", experience, () => { });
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
