namespace NSIAP.View;

using NSCopperKettle.Base;
using NSIAP.Model;

/// <summary>What patrons have, and how long the player still is one.</summary>
public sealed class SubscriptionWindow : UIView
{
    [Authored] string offerId = "Patron's Pass";
    [Authored] Image card;
    [Authored] Sprite paper, golden;
    [Authored] OfferPrice buy;
    [Authored] SceneObject timer;
    [Authored] Label timerText;

    Offer Offer => OfferRepository.Instance.GetByID(offerId)!;

    protected override void WhenCreated() => IAPController.Instance.Attach(this);

    public override void Show()
    {
        base.Show();
        Setup();
    }

    void Setup()
    {
        var isPatron = IAPController.Instance.SubscriptionOfferHolder.IsSubscribed;
        buy.Setup(Offer);
        buy.Object.SetActive(!isPatron);
        timer.SetActive(isPatron);
        card.Sprite = isPatron ? golden : paper;
    }

    protected override void EachFrame()
    {
        if (timer.ActiveSelf && IAPController.Instance.SubscriptionOfferHolder.Timer is { } left)
            timerText.SetLocalize("TimeLeft", LocalizationController.Instance.LocalizeTime(left.Remaining));
    }

    void OnTapBuy() => buy.Ask();
    [ObserverMethod] void OnSubscriptionStart() => Setup();
    [ObserverMethod] void OnSubscriptionCompleted() => Setup();
}
