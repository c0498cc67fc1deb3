namespace NSWheelRollEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSWheelRollEvent.Model;

/// <summary>The captain's stall: goods for shells. For a few shells there are others.</summary>
public sealed class WheelRollEventShop : UIView
{
    [Authored] WheelRollEventShopOfferCard wheelRollShopCard;
    [Authored] CurrencyView refreshCurrencyView;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    [Authored] TimerTextView time;
    readonly List<WheelRollEventShopOfferCard> cards = [];

    protected override void WhenCreated() => WheelRollEventController.Instance.Attach(this);

    public override void Show()
    {
        base.Show();
        characterPrefabHolder.Setup("Maren_UI");
        Setup();
    }

    [ObserverMethod]
    void OnWheelRollShopOffersRefreshed()
    {
        if (!Object.Active) return;
        Setup();
        // A double click isn't meant for what is new.
        Pointer.Renewed(Object);
    }

    void Setup()
    {
        var holder = WheelRollEventController.Instance.WheelRollEventHolder;
        if (holder.WheelRollEventInstance is not { WheelRollEvent: var row } week) return;
        time.Setup(week.Timer!);
        var offers = row.WheelShopOffersCategories.Select((id, i) => row.GetShopOffersGroupById(id)?.ShopOffers[holder.GetShopOfferIndexAt(i)]).OfType<WheelRollEventShopOffer>();
        Fill(wheelRollShopCard, cards, offers, (card, offer) => card.Setup(offer));
        refreshCurrencyView.SetupMissingColor(row.RefreshShopCost);
    }

    void OnTapClose() => Hide();

    void OnTapRefreshShop()
    {
        var row = WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance?.WheelRollEvent;
        if (row != null && CurrenciesController.Instance.Take(row.RefreshShopCost)) WheelRollEventController.Instance.RefreshShop();
    }
}
