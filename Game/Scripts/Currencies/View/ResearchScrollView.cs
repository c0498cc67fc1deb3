namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft;

/// <summary>Shown only while crafting.</summary>
public sealed class ResearchScrollView : UIView
{
    [Authored] string currencyId = ResearchScroll.Id;
    [Authored] Label amountText;

    protected override void WhenCreated()
    {
        CurrenciesController.Instance.Attach(this);
        CraftController.Instance.Attach(this);
        UIController.Instance.Attach(this);
    }

    protected override void WhenStarted() => Hide();

    [ObserverMethod]
    void OnUpdateCurrency(Currency currency)
    {
        if (currency.GetID() == currencyId) amountText.Text = currency.StringValue;
    }

    [ObserverMethod] void OnOpenCraftPanel() => Show();
    [ObserverMethod] void OnCloseCraftPanel() => Hide();
    [ObserverMethod] void OnShowMainScreen() => Hide();
}
