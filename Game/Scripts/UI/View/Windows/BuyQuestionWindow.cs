namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>Asks before something is bought: for one price, or for gold as well.</summary>
public sealed class BuyQuestionWindow : PopupView
{
    [Authored] Label questionText;
    [Authored] CurrencyView price, goldPrice;
    Action? buyGoldAction, buyAction;

    protected override void WhenCreated() => UIController.Instance.Attach(this);

    [ObserverMethod]
    void OnOpenBuyQuestionWindow(string question, Currency? price, Action? buyAction, Gold? goldPrice, Action? buyGoldAction) =>
        Open(() => Setup(question, price, buyAction, goldPrice, buyGoldAction));

    void Setup(string question, Currency? price, Action? buyAction, Gold? goldPrice, Action? buyGoldAction)
    {
        questionText.Text = question;
        (this.buyAction, this.buyGoldAction) = (buyAction, buyGoldAction);
        // Of two prices the one in gold is the usual one.
        if (this.price.Get<PriceButton>() is { } button) button.Style = goldPrice is null ? "primary" : "secondary";
        ShowPrice(this.goldPrice, goldPrice);
        ShowPrice(this.price, price);
    }

    static void ShowPrice(CurrencyView view, Currency? price)
    {
        if (price is null) view.Hide();
        else view.SetupMissingColor(price);
    }

    /// <summary>What is bought may open a popup: it lines up behind those that wait.</summary>
    void OnTapBuy()
    {
        OnTapClose();
        buyAction?.Invoke();
    }

    void OnTapBuyGold()
    {
        OnTapClose();
        buyGoldAction?.Invoke();
    }
}
