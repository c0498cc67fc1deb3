namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>Asks before something is bought: for one price, or for gold as well. It closes by itself when that can't be had any more.</summary>
public sealed class BuyQuestionWindow : PopupView
{
    [Authored] Image picture;
    [Authored] Label questionText;
    [Authored] CurrencyView price, goldPrice;
    Action? buyGoldAction, buyAction;
    Topic topic = new();

    protected override void WhenCreated() => UIController.Instance.Attach(this);

    [ObserverMethod]
    void OnOpenBuyQuestionWindow(string question, Currency? price, Action? buyAction, Gold? goldPrice, Action? buyGoldAction)
    {
        var asked = UIController.Instance.Topic;
        Open(() =>
        {
            topic = asked;
            Setup(question, price, buyAction, goldPrice, buyGoldAction);
            CloseWhenGone();
        });
    }

    void Setup(string question, Currency? price, Action? buyAction, Gold? goldPrice, Action? buyGoldAction)
    {
        topic.ShowOn(picture);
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

    void CloseWhenGone()
    {
        if (!topic.IsThere) OnTapClose();
    }

    protected override void EachFrame()
    {
        if (IsOpen) CloseWhenGone();
    }

    void OnTapBuy() => Answer(buyAction);
    void OnTapBuyGold() => Answer(buyGoldAction);

    /// <summary>What is bought may open a popup: it lines up behind those that wait.</summary>
    void Answer(Action? buy)
    {
        var isThere = topic.IsThere;
        OnTapClose();
        if (isThere) buy?.Invoke();
    }
}
