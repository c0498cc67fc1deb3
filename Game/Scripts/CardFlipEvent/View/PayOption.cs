/*
 * Asks whether to continue a run for a price or to stop, and shows the prizes at stake. Setup
 * fills it for a run and ShowPrice keeps the price current as the currency changes. A tap to
 * continue only sends the request to the controller; the view closes when Leave is called.
 */
namespace NSCardFlipEvent.View;

using System.Numerics;
using NSCardFlipEvent.Model;
using NSCardFlipEvent.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSFairs.View;

/// <summary>After a burnt pie: go on for a price, or take home what was won.</summary>
public sealed class PayOption : UIView
{
    [Authored] Prize prize;
    [Authored] CurrencyView price;
    [Authored] SceneObject window, stopWithPrizes, stopWithoutPrizes, safeText, nothingText;
    [Authored] OpacityGroup hands;
    [Authored] Label heldText;
    CardFlipFreeEventInstance? run;
    PrizeTally? tally;

    protected override void WhenCreated() => CurrenciesController.Instance.Attach(this);

    public void Setup(CardFlipFreeEventInstance run)
    {
        this.run = run;
        Show();
        // Leave switched this off, and the same view is used again for the next question.
        hands.Interactable = true;
        // A closing tween still under way would work against the opening one and hide the view at
        // its end.
        Tween.KillAll(window.Transform);
        window.Transform.LocalScale = Vector3.Zero;
        window.Transform.TweenScale(1, 0.3f).Ease(Ease.OutBack);
        // With no step done there is nothing to take home, so the other stop button and text are
        // shown.
        var hasPrizes = run.CurrentStep > 0;
        stopWithPrizes.SetActive(hasPrizes);
        stopWithoutPrizes.SetActive(!hasPrizes);
        safeText.SetActive(hasPrizes);
        nothingText.SetActive(!hasPrizes);
        (tally ??= new PrizeTally(prize)).Show(Enumerable.Range(0, run.CurrentStep).Select(run.GetReward));
        ShowPrice(run);
    }

    void ShowPrice(CardFlipFreeEventInstance run)
    {
        // Null leaves the confirm key without a button of its own choice here; if the price can't
        // be met, it is tied to whichever stop button Setup made visible.
        var canPay = CurrenciesController.Instance.CanTake(run.ContinuePrice);
        // Without the spoons Enter stops, and doesn't lead to the store.
        window.Require<KeyWindow>().ConfirmButton = canPay ? null : (run.CurrentStep > 0 ? stopWithPrizes : stopWithoutPrizes).Require<Button>();
        price.SetupMissingColor(run.ContinuePrice);
        heldText.SetLocalize("SpoonsHeld", CurrenciesController.Instance.GetValue(CardFlipFreeEvent.CurrencyId).ToFormattedString());
    }

    /// <summary>Nothing on it can be pressed any more: a second tap would pay again.</summary>
    public void Leave()
    {
        // A view that is already inactive needs no closing tween, so repeated calls after hiding
        // do nothing.
        if (!Object.ActiveSelf) return;
        hands.Interactable = false;
        Tween.KillAll(window.Transform);
        window.Transform.TweenScale(0, 0.2f).Ease(Ease.InBack).OnComplete(Hide);
    }

    void OnTapContinue() => CardFlipEventController.Instance.BuyContinueRunCardFlipFreeEvent();

    [ObserverMethod]
    void OnUpdateCurrency(Currency currency)
    {
        // Notices can arrive from creation on, before Setup has given a run.
        if (run != null && currency.GetID() == CardFlipFreeEvent.CurrencyId) ShowPrice(run);
    }
}
