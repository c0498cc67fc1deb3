/*
 * Runs the home page of the lantern event and leads from it to the round, the store and the
 * chances. OnCardFlipEventStart has to come before the panel is opened, as it sets the instance
 * the other methods read without a null check. Free and paid starts meet in OnBuyRestartRun: a
 * free tap calls it directly, a paid one asks the controller and waits for the notice.
 */
namespace NSCardFlipEvent.View;

using NSCardFlipEvent.Model;
using NSCardFlipEvent.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSFairs.View;

/// <summary>Lantern Night.</summary>
public sealed class CardFlipEventPanel : FairPanel
{
    [Authored] SceneObject home, stepsPlate;
    [Authored] PossiblePrizes possiblePrizes;
    [Authored] BallWindow ballWindow;
    [Authored] CardFlipEventStore store;
    [Authored] ChancesWindow chancesWindow;
    [Authored] RoundButton roundButton;
    [Authored] Label speech, stepsText, stepsPrice;
    [Authored] TimerTextView time;
    CardFlipEventInstance instance = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        CardFlipEventController.Instance.Attach(this);
        CurrenciesController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnCardFlipEventStart(CardFlipEventInstance running)
    {
        instance = running;
        time.Setup(running.Timer!);
    }

    [ObserverMethod] void OnCardFlipEventFinish() => Finish("LanternsOver");

    [ObserverMethod]
    void OnOpenCardFlipEventPanel()
    {
        Enter();
        home.SetActive(true);
        foreach (UIView window in new UIView[] { ballWindow, store, chancesWindow }) window.Hide();
        possiblePrizes.Setup(instance.CardFlipEvent.PossibleRewardIcons);
        stepsPrice.Text = instance.CardFlipEvent.ClaimPrice.StringValue;
        ShowButton();
    }

    void ShowButton()
    {
        var row = instance.CardFlipEvent;
        // IsNewRun holds for a run already begun, including a complete one whose prizes wait; the
        // button then shows its step instead of a start.
        speech.SetLocalize(!instance.IsNewRun ? "LanternWelcome" : instance.IsComplete ? "LanternPrizesWait" : "LanternWaits");
        if (instance.IsNewRun) roundButton.ShowStep(instance.CurrentStep, row.TotalSteps);
        else if (instance.CanFreeRun) roundButton.ShowFree(row.FreeRuns - instance.TotalRuns, row.FreeRuns);
        else roundButton.ShowPrice(row.RestartRunPrice, "/");

        // What is paid isn't asked for again, and steps that are done, or that a paid start brings, aren't called free.
        stepsPlate.SetActive(instance is not { IsNewRun: true, IsUnlocked: true });
        // A begun run has free steps ahead while CurrentStep is below FreeSteps; otherwise it
        // counts whether the next start is free. With 3 free steps of 10 the first text gets 3, 4
        // and 10, the other 4 and 10.
        if (instance.IsNewRun ? instance.CurrentStep < row.FreeSteps : instance.CanFreeRun) stepsText.SetLocalize("LanternSteps", $"{row.FreeSteps}", $"{row.FreeSteps + 1}", $"{row.TotalSteps}");
        else stepsText.SetLocalize("LanternLaterSteps", $"{row.FreeSteps + 1}", $"{row.TotalSteps}");
    }

    [ObserverMethod]
    void OnUpdateCurrency(Currency currency)
    {
        // A closed panel can skip this, since opening it calls ShowButton anyway.
        if (IsOpen && currency.GetID() == CardFlipEvent.CurrencyId) ShowButton();
    }

    void OnTapStart()
    {
        if (instance.CanFreeRun) OnBuyRestartRun();
        else CardFlipEventController.Instance.BuyRestartRun();
    }

    /// <summary>
    /// Also reached when the restart was bought inside the ball window, which is then set up again
    /// with the new run.
    /// </summary>
    [ObserverMethod]
    void OnBuyRestartRun()
    {
        instance.NewRun();
        OnTapContinue();
    }

    void OnTapContinue()
    {
        home.SetActive(false);
        ballWindow.Setup(instance);
    }

    [ObserverMethod] void OnOpenCardFlipEventStore() => OnTapStore();
    void OnTapStore() => store.Show();
    void OnTapShowDropRateInfo() => chancesWindow.Setup(LanternChances.Of(instance.CardFlipEvent));
}
