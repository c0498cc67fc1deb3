namespace NSCopperKettle.View;

using System.Numerics;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft;
using NSGacha;
using NSIAP;

/// <summary>Energy held and the most that the racks allow. What is spent falls off below.</summary>
public sealed class EnergyView : UIView
{
    /// <summary>Longer than a reward flies. Energy that came without flying is shown then.</summary>
    const double CatchUpDelay = 3;
    const string FillFlashTriggerHash = "Start";

    [Authored] string currencyId = Energy.Id;
    [Authored] Label amountText;
    [Authored] Image filler;
    [Authored] Animator fillerAnimator;
    [Authored] Particles? particle;
    [Authored] SmoothLerpFill smoothLerpFill;
    [Authored] DoPunch? doPunch;
    [Authored] Label valueChange;
    [Authored] float moveDistance = 50, moveDuration = 2, scaleUpDuration = 0.5f, scaleDownDuration = 0.5f, scaleFactor = 1.5f, stayDuration = 1;
    readonly List<Label> valueChanges = [];
    long previousCurrencyValue;

    static CurrenciesController Wallet => CurrenciesController.Instance;

    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        Wallet.Attach(this);
        CraftController.Instance.Attach(this);
        GachaController.Instance.Attach(this);
        UIController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnGameStarted()
    {
        previousCurrencyValue = Wallet.GetValue(currencyId);
        Write(previousCurrencyValue);
        smoothLerpFill.SetFillImmediate(Part(previousCurrencyValue));
    }

    void Write(long value) => amountText.Text = $"{value.ToFormattedString()}/{((long)Wallet.MaxEnergy).ToFormattedString()}";
    static float Part(long value) => Wallet.MaxEnergy > 0 ? (float)value / Wallet.MaxEnergy : 0;

    [ObserverMethod]
    void OnTakeCurrency(Currency currency)
    {
        if (currency.GetID() == currencyId) Refresh();
    }

    [ObserverMethod]
    void OnUpdateCurrency(Currency currency)
    {
        if (currency.GetID() != currencyId) return;
        CancelCall(CatchUp);
        After(CatchUpDelay, CatchUp);
    }

    void CatchUp()
    {
        if (previousCurrencyValue != Wallet.GetValue(currencyId)) Refresh();
    }

    [ObserverMethod]
    void OnFleshCurrency(string id)
    {
        if (id != currencyId) return;
        Refresh();
        SoundController.Instance.PlaySound("EnergyBarFill");
        if (!Object.Active) return;
        particle?.Play();
        doPunch?.StartPunch();
        fillerAnimator.SetTrigger(FillFlashTriggerHash);
    }

    void Refresh()
    {
        var value = Wallet.GetValue(currencyId);
        Write(value);
        smoothLerpFill.LerpFill(filler.FillAmount, Part(value));
        if (value < previousCurrencyValue) ShowLoss(previousCurrencyValue - value);
        previousCurrencyValue = value;
    }

    void ShowLoss(long amount)
    {
        var label = GetOrCreateItem(valueChange, valueChanges);
        label.Text = $"-{amount}";
        var rect = label.Rect;
        rect.Object.SetActive(true);
        rect.Position = amountText.Rect.Position;
        rect.LocalScale = Vector3.One;
        new Sequence()
            .Append(rect.TweenAnchoredY(rect.AnchoredPosition.Y - moveDistance, moveDuration).Ease(Ease.Linear))
            .Append(rect.TweenScale(scaleFactor, scaleUpDuration).Ease(Ease.OutBack))
            .Append(rect.TweenScale(0.1f, scaleDownDuration).Ease(Ease.InBack))
            .Wait(stayDuration)
            .OnComplete(() => label.Object.SetActive(false));
    }

    [ObserverMethod] void OnCloseCraftPanel() => Show();
    [ObserverMethod] void OnShowMainScreen() => Show();
    [ObserverMethod] void OnCloseStorePanel() => Show();
    [ObserverMethod] void OnOpenCraftPanel() => Hide();
    [ObserverMethod] void OnOpenGachaPanel() => Hide();
    [ObserverMethod] void OnOpenStorePanel() => Hide();
}
