namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP;

/// <summary>Shown only on the page that sells for shard dust.</summary>
public sealed class ShardDustView : UIView
{
    [Authored] string currencyId = ShardDust.Id;
    [Authored] Label amountText;

    protected override void WhenCreated()
    {
        CurrenciesController.Instance.Attach(this);
        UIController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
        Hide();
    }

    void Write() => amountText.Text = $"{CurrenciesController.Instance.GetValue(currencyId)}";

    [ObserverMethod]
    void OnUpdateCurrency(Currency currency)
    {
        if (currency.GetID() == currencyId) amountText.Text = $"{currency.Value}";
    }

    [ObserverMethod]
    void OnFleshCurrency(string id)
    {
        if (id != currencyId) return;
        Write();
        SoundController.Instance.PlaySound("CrystalBarFill");
    }

    [ObserverMethod]
    void OnOpenShardDustOffersWindow()
    {
        Show();
        Write();
    }

    [ObserverMethod] void OnStorePanelHideObjects() => Hide();
    [ObserverMethod] void OnOpenMainMenu() => Hide();
    [ObserverMethod] void OnShowMainScreen() => Hide();
    [ObserverMethod] void OnCloseStorePanel() => Hide();
}
