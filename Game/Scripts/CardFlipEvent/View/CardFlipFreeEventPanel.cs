/*
 * Runs the home page of the pie event and leads from it to the round, store, ranking and chances.
 * OnCardFlipFreeEventStart must set the instance before the panel opens, because opening and the
 * tap handlers rely on it being there. Free and paid starts meet in OnCardFlipFreeEventBuyRun,
 * which begins the run and hands it to the ball window.
 */
namespace NSCardFlipEvent.View;

using NSCardFlipEvent.Model;
using NSCardFlipEvent.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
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
    [Authored] RoundButton roundButton;
    [Authored] Label speech, placeText;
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
        // Windows left open at the last visit would otherwise lie over the home page.
        foreach (UIView window in new UIView[] { ballWindow, store, leaderboard, chancesWindow }) window.Hide();
        possiblePrizes.Setup(instance!.CardFlipFreeEvent.PossibleRewardIcons);
        ShowButton(instance);
        // Stands in until the leaderboard answers, and stays if no place comes back.
        placeText.SetLocalize("RankingHint");
        // The score of a round that just ended is still on its way.
        After(0.5, () => leaderboard.AskPlace(place => placeText.SetLocalize("RankingPlace", $"{place}")));
    }

    /// <summary>
    /// A begun run comes first, then a free start, then the price; so a run under way is never
    /// shown with a price for starting.
    /// </summary>
    void ShowButton(CardFlipFreeEventInstance run)
    {
        var row = run.CardFlipFreeEvent;
        speech.SetLocalize(run.IsNewRun ? "PieWaits" : "PieWelcome");
        if (run.IsNewRun) roundButton.ShowStep(run.CurrentStep, row.TotalSteps);
        else if (run.CanFreeRun) roundButton.ShowFree(row.FreeRuns - run.TotalRuns, row.FreeRuns);
        else roundButton.ShowPrice(row.StartRunPrice, "/");
    }

    [ObserverMethod]
    void OnUpdateCurrency(Currency currency)
    {
        // Only a button that carries the start price has to follow the currency. In the other two
        // states this would overwrite the step or the count of free runs.
        if (IsOpen && instance is { CanFreeRun: false, IsNewRun: false } run && currency.GetID() == CardFlipFreeEvent.CurrencyId)
            roundButton.ShowPrice(run.CardFlipFreeEvent.StartRunPrice, " / ");
    }

    void OnTapStart()
    {
        // The free way calls the observer method itself, as no purchase will trigger it.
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
