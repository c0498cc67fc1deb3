namespace NSCardFlipEvent.View;

using NSCardFlipEvent.Model;
using NSCardFlipEvent.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSFairs.View;

/// <summary>The Great Pie Contest.</summary>
public sealed class CardFlipFreeEventPanel : FairPanel
{
    [Authored] SceneObject home;
    [Authored] PossiblePrizes possiblePrizes;
    [Authored] BallFreeWindow ballWindow;
    [Authored] CardFlipEventFreeStore store;
    [Authored] CardFlipLeaderboard leaderboard;
    [Authored] ChancesWindow chancesWindow;
    [Authored] SceneObject startButton, continueButton, freeInfo;
    [Authored] Label speech, infoText, freeText, placeText;
    [Authored] ImageText restartPrice;
    [Authored] TimerTextView time;
    CardFlipFreeEventInstance? instance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        CardFlipEventController.Instance.Attach(this);
        CurrenciesController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnCardFlipFreeEventStart(CardFlipFreeEventInstance running)
    {
        instance = running;
        time.Setup(running.Timer!);
    }

    [ObserverMethod] void OnCardFlipFreeEventFinish() => Finish("PiesOver");

    [ObserverMethod]
    void OnOpenCardFlipFreeEventPanel()
    {
        Enter();
        home.SetActive(true);
        ballWindow.Hide();
        store.Hide();
        possiblePrizes.Setup(instance!.CardFlipFreeEvent.PossibleRewardIcons);
        ShowButton(instance);
        placeText.SetLocalize("RankingHint");
        // The score of a round that just ended is still on its way.
        After(0.5, () => leaderboard.AskPlace(place => placeText.SetLocalize("RankingPlace", $"{place}")));
    }

    void ShowButton(CardFlipFreeEventInstance run)
    {
        var row = run.CardFlipFreeEvent;
        startButton.SetActive(!run.IsNewRun);
        continueButton.SetActive(run.IsNewRun);
        speech.SetLocalize(run.IsNewRun ? "PieWaits" : "PieWelcome");
        infoText.SetLocalize("FairStep", $"{Math.Min(run.CurrentStep + 1, row.TotalSteps)}", $"{row.TotalSteps}");
        freeInfo.SetActive(run.CanFreeRun);
        freeText.SetLocalize(() => $"{LocalizationRepository.GetText("Free")} {row.FreeRuns - run.TotalRuns}/{row.FreeRuns}");
        if (run.CanFreeRun) restartPrice.Hide();
        else ShowPrice(run, "/");
    }

    void ShowPrice(CardFlipFreeEventInstance run, string between) => restartPrice.Setup(
        run.CardFlipFreeEvent.StartRunPrice.StringValue + between + CurrenciesController.Instance.GetValue(CardFlipFreeEvent.CurrencyId).ToFormattedString(),
        CardFlipFreeEvent.CurrencyId);

    [ObserverMethod]
    void OnUpdateCurrency(Currency currency)
    {
        if (instance is { CanFreeRun: false } && currency.GetID() == CardFlipFreeEvent.CurrencyId) ShowPrice(instance, " / ");
    }

    void OnTapStart()
    {
        if (instance!.CanFreeRun) OnCardFlipFreeEventBuyRun();
        else CardFlipEventController.Instance.BuyFreeRun();
    }

    [ObserverMethod]
    void OnCardFlipFreeEventBuyRun()
    {
        instance!.NewRun();
        OnTapContinue();
    }

    void OnTapContinue()
    {
        home.SetActive(false);
        ballWindow.Setup(instance!);
    }

    [ObserverMethod] void OnOpenCardFlipEventFreeStore() => OnTapStore();
    void OnTapStore() => store.Show();
    void OnTapLeaderboard() => leaderboard.Show();
    void OnTapShowDropRateInfo() => chancesWindow.Setup(PieChances.Of(instance!.CardFlipFreeEvent));
}
