namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP;
using NSTutorial;

public sealed class CrystalView : UIView
{
    [Authored] string currencyId = Crystal.Id;
    [Authored] Label amountText;
    [Authored] SceneObject buy;
    [Authored] Particles? particle;
    /// <summary>Switched off and on to play its animation again.</summary>
    [Authored] SceneObject? target;
    [Authored] bool updateTextOnStart = true;

    public bool CanBuy { set => buy.SetActive(value); }

    protected override void WhenCreated() => CurrenciesController.Instance.Attach(this);

    protected override void WhenStarted()
    {
        if (updateTextOnStart) Write();
    }

    void Write() => amountText.SetLocalize(() => CurrenciesController.Instance.GetValue(currencyId).ToFormattedString());

    [ObserverMethod]
    void OnUpdateCurrency(Currency currency)
    {
        if (currency.GetID() == currencyId) Write();
    }

    [ObserverMethod]
    void OnFleshCurrency(string id)
    {
        if (id != currencyId) return;
        amountText.Text = $"{CurrenciesController.Instance.GetValue(id)}";
        particle?.Play();
        target?.SetActive(false);
        target?.SetActive(true);
        SoundController.Instance.PlaySound("CrystalBarFill");
    }

    void OnTapCrystal() => IAPController.Instance.OpenCrystalOfferWindow(false);
}
