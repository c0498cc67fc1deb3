namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

public sealed class GoldView : UIView
{
    /// <summary>Longer than a reward flies. Gold that came without flying is counted then.</summary>
    const double CatchUpDelay = 3;

    [Authored] string currencyId = Gold.Id;
    [Authored] Particles? particle;
    [Authored] SmoothLerpText smoothLerpText;
    [Authored] DoPunch? doPunch;
    long shown;

    static CurrenciesController Wallet => CurrenciesController.Instance;

    protected override void WhenCreated()
    {
        Wallet.Attach(this);
        GameController.Instance.Attach(this);
    }

    [ObserverMethod] void OnGameStarted() => smoothLerpText.SetTextImmediate(shown = Wallet.GetValue(currencyId));

    [ObserverMethod]
    void OnTakeCurrency(Currency currency)
    {
        if (currency.GetID() == currencyId) Count();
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
        if (shown != Wallet.GetValue(currencyId)) Count();
    }

    void Count() => smoothLerpText.SetText(shown = Wallet.GetValue(currencyId));

    [ObserverMethod]
    void OnFleshCurrency(string id)
    {
        if (id != currencyId) return;
        Count();
        particle?.Play();
        doPunch?.StartPunch();
        SoundController.Instance.PlaySound("CoinBarFill");
    }
}
