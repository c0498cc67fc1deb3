namespace NSCardFlipEvent.View;

using NSCardFlipEvent.Model;
using NSCardFlipEvent.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSFairs.View;

/// <summary>Lantern Night.</summary>
public sealed class CardFlipEventPanel : FairPanel
{
    [Authored] SceneObject home;
    [Authored] PossiblePrizes possiblePrizes;
    [Authored] BallWindow ballWindow;
    [Authored] CardFlipEventStore store;
    [Authored] ChancesWindow chancesWindow;
    [Authored] SceneObject startButton, continueButton, freeInfo;
    [Authored] Label speech, infoText, freeText, stepsText, stepsPrice;
    [Authored] ImageText restartPrice;
    [Authored] TimerTextView time;
    CardFlipEventInstance instance = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        CardFlipEventController.Instance.Attach(this);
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
        ballWindow.Hide();
        store.Hide();
        var row = instance.CardFlipEvent;
        possiblePrizes.Setup(row.PossibleRewardIcons);
        stepsText.SetLocalize("LanternSteps", $"{row.FreeSteps}", $"{row.FreeSteps + 1}", $"{row.TotalSteps}");
        stepsPrice.Text = row.ClaimPrice.StringValue;
        ShowButton();
    }

    void ShowButton()
    {
        var row = instance.CardFlipEvent;
        startButton.SetActive(!instance.IsNewRun);
        continueButton.SetActive(instance.IsNewRun);
        speech.SetLocalize(instance.IsNewRun ? "LanternWaits" : "LanternWelcome");
        infoText.SetLocalize("FairStep", $"{Math.Min(instance.CurrentStep + 1, row.TotalSteps)}", $"{row.TotalSteps}");
        freeInfo.SetActive(instance.CanFreeRun);
        freeText.SetLocalize(() => FreeRuns(instance));
        if (instance.CanFreeRun) restartPrice.Hide();
        else restartPrice.Setup($"{row.RestartRunPrice.StringValue}/{Held.ToFormattedString()}", CardFlipEvent.CurrencyId);
    }

    static long Held => CurrenciesController.Instance.GetValue(CardFlipEvent.CurrencyId);

    internal static string FreeRuns(CardFlipEventInstance run) =>
        $"{LocalizationRepository.GetText("Free")} {run.CardFlipEvent.FreeRuns - run.TotalRuns}/{run.CardFlipEvent.FreeRuns}";

    void OnTapStart()
    {
        if (instance.CanFreeRun) OnBuyRestartRun();
        else CardFlipEventController.Instance.BuyRestartRun();
    }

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
