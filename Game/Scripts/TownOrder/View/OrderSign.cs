namespace NSTownOrder.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;

/// <summary>On the bubble of whoever waits for an order: how long, and for how many.</summary>
public sealed class OrderSign : UIView
{
    [Authored] TimerTextView timerTextView;
    [Authored] SceneObject orderAmount;
    [Authored] Label amountText;

    public void Clear()
    {
        timerTextView.Hide();
        orderAmount.SetActive(false);
    }

    public void ShowTime(Timer timer) => timerTextView.Setup(timer);

    /// <summary>None hides it.</summary>
    public void ShowAmount(int amount)
    {
        orderAmount.SetActive(amount > 0);
        amountText.Text = $"x{amount}";
    }
}
