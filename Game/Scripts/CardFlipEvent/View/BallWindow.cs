/*
 * Plays a lantern run step by step: one lantern is tapped and opened, the others show what they
 * could have held, all close, and GoOn decides what follows. Setup has to come first, because it
 * stores the run that the tap handlers and observer methods work on. GoOn either lets the player
 * pick again, opens the claim window or shows the pay option. A payment is only requested by a
 * tap; play goes on when the matching observer method is called.
 */
namespace NSCardFlipEvent.View;

using System.Collections;
using NSCardFlipEvent.Model;
using NSCardFlipEvent.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSFairs.View;
using NSIAP;
using NSIAP.Model;
using NSReward.Model;

/// <summary>A round of lanterns. After the free steps it waits until the others are paid.</summary>
public sealed class BallWindow : RoundWindow
{
    [Authored] SceneObject payOption, lockPlate, openPlate;
    [Authored] PriceButton lightThem, startOver;
    [Authored] Label lockPrice, runsCount;
    [Authored] ImageText claimPrice, restartRunPrice;
    [Authored] PossiblePrizes laterPrizes;
    [Authored] TimerTextView waiting;
    CardFlipEventInstance? run;

    protected override void WhenCreated()
    {
        CardFlipEventController.Instance.Attach(this);
        IAPController.Instance.Attach(this);
    }

    public void Setup(CardFlipEventInstance run)
    {
        this.run = run;
        Show();
        ShowTime(run.Timer!);
        waiting.Setup(run.Timer!);
        // An opening sequence still waiting from before would otherwise wake up later and change
        // balls, picking and progress of the run set up here.
        StopRoutines();
        payOption.SetActive(false);
        claimWindow.Hide();
        foreach (var ball in balls) ball.SetBallSprite("lantern");
        // Refills the tray with the prizes of steps 0 to CurrentStep - 1, so a run left halfway
        // comes back with them; at step 0 the range is empty.
        Tally.Show(Enumerable.Range(0, run.CurrentStep).Select(run.GetReward));
        ShowProgress(run);
        GoOn(run);
    }

    void ShowProgress(CardFlipEventInstance run)
    {
        var row = run.CardFlipEvent;
        ladder.Setup(row.TotalSteps, run.CurrentStep, row.FreeSteps);
        ShowStep(run.CurrentStep, row.TotalSteps);
        lockPrice.Text = row.ClaimPrice.StringValue;
        lockPlate.SetActive(!run.IsUnlocked);
        openPlate.SetActive(run.IsUnlocked);
    }

    /// <summary>
    /// Completion is checked before the pay option, so a finished run goes to claiming even if both
    /// flags are set.
    /// </summary>
    void GoOn(CardFlipEventInstance run)
    {
        LetPick(!run.IsComplete && !run.ShowPayOption);
        if (run.IsComplete) claimWindow.Setup(run);
        else if (run.ShowPayOption) SetupPayOption(run);
    }

    /// <summary>
    /// Called again while the option is open, when an offer was bought, so each part it may have
    /// hidden or shown is set anew.
    /// </summary>
    void SetupPayOption(CardFlipEventInstance run)
    {
        var row = run.CardFlipEvent;
        payOption.SetActive(true);
        LetLeave(payOption);
        laterPrizes.Setup(row.PossibleRewardIcons);
        ShowPrice(lightThem, claimPrice, row.ClaimPrice);
        runsCount.Object.SetActive(run.CanFreeRun);
        // Free runs left, then their total: with FreeRuns 3 and TotalRuns 1 it passes 2 and 3.
        runsCount.SetLocalize(() => RoundButton.FreeRuns(row.FreeRuns - run.TotalRuns, row.FreeRuns));
        if (run.CanFreeRun) restartRunPrice.Hide();
        else ShowPrice(startOver, restartRunPrice, row.RestartRunPrice);
    }

    /// <summary>
    /// Writes what is held against what is asked: 12 held for a price of 20 reads 12/20.
    /// </summary>
    static void ShowPrice(PriceButton button, ImageText text, Currency price)
    {
        text.Setup($"{CurrenciesController.Instance.GetValue(price.GetID()).ToFormattedString()}/{price.StringValue}", price.GetID());
        button.SetAffordable(CurrenciesController.Instance.CanTake(price), text.Text);
    }

    void OnTapBall(BallView ball) => Run(OpenBalls(run!, ball));

    IEnumerator OpenBalls(CardFlipEventInstance run, BallView ball)
    {
        // Shut before the first wait, so that no second tap starts another step while this one
        // plays.
        LetPick(false);
        // The tapped ball isn't passed along: the run picks the prize, and the ball just shows it.
        var reward = run.GetNextReward().Given;
        ball.Open(reward);
        Tell(reward);
        SoundController.Instance.PlaySound("LanternOpened");
        yield return WaitForBalls();
        ShowProgress(run);
        Keep(ball, reward);
        yield return OpenOthers(ball, new(OthersOf(run)));
        yield return CloseBalls();
        if (run.IsComplete) SoundController.Instance.PlaySound("LanternLit");
        GoOn(run);
    }

    /// <summary>What the other lanterns could have held: all kinds but the one that came.</summary>
    static IEnumerable<Reward> OthersOf(CardFlipEventInstance run)
    {
        // CurrentStep already counts the step just opened, so its index is one lower: after the
        // first lantern it is 1, and the kinds of step 0 are read.
        var (step, drawn) = (run.CurrentStep - 1, run.CurrentRewardBallIndex());
        return Enumerable.Range(0, run.CardFlipEvent.stepRewards[step].List.Count).Where(kind => kind != drawn)
            .Select(kind => run.CreateReward(run.CardFlipEvent.GetBallRewardFromStep(step, kind)));
    }

    void OnTapBuyRun() => CardFlipEventController.Instance.BuyRun();

    /// <summary>
    /// The observer is attached from creation, so the call can come before a Setup, while run is
    /// still null.
    /// </summary>
    [ObserverMethod]
    void OnCardFlipEventBuyRun()
    {
        if (run == null) return;
        SoundController.Instance.PlaySound("LanternLit");
        payOption.SetActive(false);
        ShowProgress(run);
        LetPick(true);
    }

    [ObserverMethod]
    void OnBuyOffer(Offer offer)
    {
        if (run != null && payOption.Active) SetupPayOption(run);
    }

    void OnTapNewRun()
    {
        // A paid restart ends here with the request. CardFlipEventPanel.OnBuyRestartRun then
        // starts the new run and sets this window up, whereas a free one does both right below.
        if (!run!.CanFreeRun)
        {
            CardFlipEventController.Instance.BuyRestartRun();
            return;
        }
        run.NewRun();
        Setup(run);
    }

    void OnTapBack()
    {
        Hide();
        CardFlipEventController.Instance.OpenCardFlipEventPanel();
    }

    void OnTapClaimRewards()
    {
        Hide();
        claimWindow.Hide();
        CardFlipEventController.Instance.ClaimRewards();
    }
}
