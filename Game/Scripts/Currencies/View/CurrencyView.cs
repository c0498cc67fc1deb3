namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;

/// <summary>An amount with its picture: a price, mostly. It can show whether the player can pay it.</summary>
public class CurrencyView : UIView
{
    [Authored] protected Image icon;
    [Authored] protected Label amountText;
    /// <summary>What "too expensive" looks like on this ground.</summary>
    [Authored] string missingColor = "MissingCurrency";
    Color? amountColor;
    Currency? currency;

    public Label AmountText => amountText;

    public void Setup(Currency currency)
    {
        Show();
        amountColor ??= amountText.Color;
        icon.LoadSprite(currency.GetID());
        if (currency.Value == 0) amountText.SetLocalize("Free");
        else amountText.SetLocalize(() => currency.StringValue);
    }

    public void SetupMissingColor(Currency currency)
    {
        Setup(currency);
        this.currency = currency;
        CurrenciesController.Instance.Attach(this);
        ShowWhetherAffordable(currency);
    }

    void ShowWhetherAffordable(Currency price)
    {
        var canPay = CurrenciesController.Instance.CanTake(price);
        var button = Object.InParents<PriceButton>();
        button?.SetAffordable(canPay);
        amountText.Color = canPay ? button?.TextColor ?? amountColor!.Value : ColorRepository.Of(missingColor);
    }

    [ObserverMethod]
    protected void OnUpdateCurrency(Currency changed)
    {
        if (currency is { } price && price == changed) ShowWhetherAffordable(price);
    }
}
