namespace NSFairs.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>How much the player has of what an event runs on.</summary>
public class FairCounter : UIView
{
    [Authored] string currencyId;
    [Authored] Label amountText;
    [Authored] Particles? particle;
    /// <summary>Switched off and on to play its animation again.</summary>
    [Authored] SceneObject? target;

    long Held => CurrenciesController.Instance.GetValue(currencyId);

    protected override void WhenCreated() => CurrenciesController.Instance.Attach(this);
    protected override void WhenEnabled() => Setup(Held);

    public void Setup(long value) => amountText.Text = value.ToFormattedString();

    [ObserverMethod]
    protected void OnUpdateCurrency(Currency currency)
    {
        if (currency.GetID() == currencyId) amountText.Text = currency.StringValue;
    }

    [ObserverMethod]
    protected void OnFleshCurrency(string id)
    {
        if (id != currencyId) return;
        Setup(Held);
        if (!Object.Active) return;
        particle?.Play();
        target?.SetActive(false);
        target?.SetActive(true);
        SoundController.Instance.PlaySound("CrystalBarFill");
    }
}
