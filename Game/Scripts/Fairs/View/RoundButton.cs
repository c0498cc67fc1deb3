namespace NSFairs.View;

using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;

/// <summary>Starts a round, goes on with one that was left, or starts another for a price.</summary>
public sealed class RoundButton : UIView
{
    [Authored] PriceButton startButton;
    [Authored] SceneObject continueButton;
    [Authored] Label startText, freeText, infoText;
    [Authored] ImageText restartPrice;

    static string Plain(int number) => number.ToString(CultureInfo.InvariantCulture);

    public void ShowStep(int step, int steps)
    {
        Choose(isRunning: true);
        infoText.SetLocalize("FairStep", Plain(Math.Min(step + 1, steps)), Plain(steps));
    }

    public void ShowFree(int left, int all)
    {
        Choose(isRunning: false);
        restartPrice.Hide();
        freeText.Object.SetActive(true);
        freeText.SetLocalize(() => FreeRuns(left, all));
        startText.SetLocalize("FairStart");
        startButton.SetAffordable(true);
    }

    /// <param name="between">The price and what the player has.</param>
    public void ShowPrice(Currency price, string between)
    {
        Choose(isRunning: false);
        freeText.Object.SetActive(false);
        restartPrice.Setup(price.StringValue + between + CurrenciesController.Instance.GetValue(price.GetID()).ToFormattedString(), price.GetID());
        startText.SetLocalize("FairStartAgain");
        startButton.SetAffordable(CurrenciesController.Instance.CanTake(price), restartPrice.Text);
    }

    void Choose(bool isRunning)
    {
        startButton.Object.SetActive(!isRunning);
        continueButton.SetActive(isRunning);
    }

    public static string FreeRuns(int left, int all) => $"{LocalizationRepository.GetText("Free")} {Plain(left)}/{Plain(all)}";
}
