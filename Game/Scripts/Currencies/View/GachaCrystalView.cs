namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

public sealed class GachaCrystalView : UIView
{
    [Authored] string currencyId = GachaCrystal.Id;
    [Authored] Label amountText;

    protected override void WhenCreated() => CurrenciesController.Instance.Attach(this);
    protected override void WhenStarted() => amountText.Text = $"{CurrenciesController.Instance.GetValue(currencyId)}";

    [ObserverMethod]
    void OnUpdateCurrency(Currency currency)
    {
        if (currency.GetID() == currencyId) amountText.Text = currency.StringValue;
    }
}
