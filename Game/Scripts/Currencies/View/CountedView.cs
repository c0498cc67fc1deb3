namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A counter that rewards fly to: it counts when they arrive, not when they are granted.</summary>
public abstract class CountedView : UIView
{
    /// <summary>Longer than a reward flies. What came without flying is counted then.</summary>
    const double CatchUpDelay = 3;

    [Authored] string currencyId = "";
    [Authored] Particles? particle;
    [Authored] DoPunch? doPunch;

    protected static CurrenciesController Wallet => CurrenciesController.Instance;
    long Held => Wallet.GetValue(currencyId);
    /// <summary>What the counter says.</summary>
    protected long Shown { get; private set; }

    protected override void WhenCreated()
    {
        Wallet.Attach(this);
        GameController.Instance.Attach(this);
    }

    /// <summary>Without any motion.</summary>
    protected abstract void Write(long value);
    protected abstract void CountTo(long value);
    /// <summary>A reward has arrived.</summary>
    protected abstract void Flash();

    [ObserverMethod]
    protected void OnGameStarted()
    {
        Shown = Held;
        Write(Shown);
    }

    void Count()
    {
        CountTo(Held);
        Shown = Held;
    }

    [ObserverMethod]
    protected void OnTakeCurrency(Currency currency)
    {
        if (currency.GetID() == currencyId) Count();
    }

    [ObserverMethod]
    protected void OnUpdateCurrency(Currency currency)
    {
        if (currency.GetID() != currencyId) return;
        CancelCall(CatchUp);
        After(CatchUpDelay, CatchUp);
    }

    void CatchUp()
    {
        if (Shown != Held) Count();
    }

    [ObserverMethod]
    protected void OnFleshCurrency(string id)
    {
        if (id != currencyId) return;
        Count();
        Flash();
        if (!Object.Active) return;
        particle?.Play();
        doPunch?.StartPunch();
    }
}
