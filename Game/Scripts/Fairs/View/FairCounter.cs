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
    bool isHeld, hasMore;

    long Held => CurrenciesController.Instance.GetValue(currencyId);

    protected override void WhenCreated() => CurrenciesController.Instance.Attach(this);
    protected override void WhenEnabled() => Setup(Held);

    public void Setup(long value) => amountText.Text = value.ToFormattedString();

    /// <summary>Keeps its figure until it is let go.</summary>
    protected void Hold(bool isHeld)
    {
        if (this.isHeld == isHeld) return;
        this.isHeld = isHeld;
        if (isHeld) return;
        if (hasMore) OnFleshCurrency(currencyId);
        else Setup(Held);
        hasMore = false;
    }

    [ObserverMethod]
    protected void OnUpdateCurrency(Currency currency)
    {
        if (currency.GetID() == currencyId && !isHeld) amountText.Text = currency.StringValue;
    }

    [ObserverMethod]
    protected void OnFleshCurrency(string id)
    {
        if (id != currencyId) return;
        if (isHeld)
        {
            hasMore = true;
            return;
        }
        Setup(Held);
        if (!Object.Active) return;
        particle?.Play();
        target?.SetActive(false);
        target?.SetActive(true);
        SoundController.Instance.PlaySound("CrystalBarFill");
    }
}
