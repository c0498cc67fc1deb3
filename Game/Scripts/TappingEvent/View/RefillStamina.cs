namespace NSTappingEvent.View;

using System.Globalization;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;

/// <summary>Cheer energy comes back by itself, or at once for crystals.</summary>
public sealed class RefillStamina : UIView
{
    [Authored] Label heldText, staminaText, infoText, fullRecoverText;
    [Authored] Slider filler;
    [Authored] SceneObject wait, refill, gotIt;
    [Authored] CurrencyView crystalPriceView;
    Crystal crystalPrice = Crystal.ValueOf(0);

    protected override void WhenCreated() => TappingEventController.Instance.Attach(this);

    public override void Show()
    {
        base.Show();
        Refresh();
    }

    /// <summary>Waiting makes it cheaper, also while the player reads.</summary>
    [ObserverMethod]
    void OnStaminaIncreased()
    {
        if (Object.Active) Refresh();
    }

    void Refresh()
    {
        if (TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent is not { } show) return;
        var cap = show.CurrentPleasureLevel.StaminaCap;
        // A new act may have a smaller bar than what is held.
        var missing = Math.Max(0, cap - show.Stamina);
        heldText.Text = string.Create(CultureInfo.InvariantCulture, $"{show.Stamina}/{cap}");
        filler.Value = Math.Min(1, (float)show.Stamina / cap);
        wait.SetActive(missing > 0);
        infoText.SetLocalize("tapevent_energy_buy2", $"{show.StaminaRefillCount}");
        fullRecoverText.SetLocalizeStaticTime(TimeSpan.FromMinutes(missing));
        crystalPrice = Crystal.ValueOf((int)MathF.Round(MathF.Max(0, 1 - (float)show.Stamina / cap) * show.TappingEvent.GetRefillPrice(show.StaminaRefillCount)));
        crystalPriceView.SetupMissingColor(crystalPrice);
        // The last few points have no price and aren't for sale: they come by themselves.
        var isForSale = crystalPrice.Value > 0;
        refill.SetActive(isForSale);
        gotIt.SetActive(!isForSale);
        if (isForSale) staminaText.SetLocalize("tapevent_energy_buy1", $"{missing}");
        else staminaText.SetLocalize(missing > 0 ? "StageNearlyFull" : "StageFull");
    }

    void OnTapRefill() => TappingEventController.Instance.RefillStamina(crystalPrice);
}
