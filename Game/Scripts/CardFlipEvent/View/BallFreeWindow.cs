namespace NSCardFlipEvent.View;

using System.Collections;
using NSCardFlipEvent.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSReward.Model;
using NSTutorial;

/// <summary>A round of pies. A burnt one stops it, until it is baked again.</summary>
public sealed class BallFreeWindow : RoundWindow
{
    [Authored] float payOptionDelayAfterDeathCard = 1.5f, bannerSeconds = 3;
    [Authored] PayOption payOption;
    [Authored] SceneObject collectAll, chestWindow, rewardsIncreased;
    [Authored] Image bannerPicture;
    [Authored] Label bannerText;
    [Authored] Particles smoke;
    CardFlipFreeEventInstance? run;
    bool isInputTaken;

    protected override void WhenCreated() => CardFlipEventController.Instance.Attach(this);

    /// <summary>Whatever closes the window while a ball opens: the player gets her hands back.</summary>
    protected override void WhenDisabled() => TakeInput(false);

    void TakeInput(bool isTaken)
    {
        if (isInputTaken == isTaken) return;
        isInputTaken = isTaken;
        if (isTaken) TutorialController.Instance.DisableInput();
        else TutorialController.Existing?.EnableInput();
    }

    public void Setup(CardFlipFreeEventInstance run)
    {
        this.run = run;
        Show();
        ShowTime(run.Timer!);
        StopRoutines();
        payOption.Hide();
        claimWindow.Hide();
        chestWindow.SetActive(false);
        ShowBanner(false);
        Tally.Show(Enumerable.Range(0, run.CurrentStep).Select(run.GetReward));
        ShowProgress(run);
        LayOut(run);
        if (run.IsBurnt)
        {
            var ball = balls[run.BurntBalls[^1]];
            ball.Show();
            Lift(ball, run.GetNextReward());
            AskToGoOn(run);
        }
        if (!run.IsComplete) return;
        LetPick(false);
        // The chest of a round that was left before it was opened.
        claimWindow.Setup(run);
        run.ClaimChestReward();
    }

    void ShowProgress(CardFlipFreeEventInstance run)
    {
        ladder.Setup(run.CardFlipFreeEvent.TotalSteps, run.CurrentStep);
        ShowStep(run.CurrentStep, run.CardFlipFreeEvent.TotalSteps);
        collectAll.SetActive(run.CurrentStep > 0);
    }

    /// <summary>The dishes of this step. Burnt pies are off the table; when all of them are, there are new ones.</summary>
    void LayOut(CardFlipFreeEventInstance run)
    {
        var (row, burnt) = (run.CardFlipFreeEvent, run.BurntBalls);
        for (var i = 0; i < balls.Count; i++)
        {
            balls[i].Object.SetActive(burnt.Count >= balls.Count || !burnt.Contains(i));
            balls[i].SetBallSprite(row.GetBallImageId(Math.Min(run.CurrentStep, row.TotalSteps - 1)));
        }
        LetPick(true);
    }

    void Lift(BallView ball, Reward reward)
    {
        ShowBanner(false);
        LetPick(false);
        ball.Open(reward);
        Tell(reward);
    }

    void OnTapBall(BallView ball) => Run(OpenBalls(run!, ball));

    IEnumerator OpenBalls(CardFlipFreeEventInstance run, BallView ball)
    {
        TakeInput(true);
        var (row, reward, hasBurnt) = (run.CardFlipFreeEvent, run.GetNextReward().Given, run.BurntBalls.Count > 0);
        Lift(ball, reward);
        SoundController.Instance.PlaySound("PieLid");
        if (reward is CardFlipEventDeathCard)
        {
            yield return Burn(run, ball);
            yield break;
        }
        yield return WaitForBalls();
        SoundController.Instance.PlaySound("PiePrize");
        var table = row.GetCurrentTable(run.CurrentStep);
        run.AddStep();
        ShowProgress(run);
        Keep(ball, reward);
        var (step, drawn) = (run.CurrentStep - 1, run.CurrentRewardBallIndex());
        var others = hasBurnt ? row.GetBallRewardsFromStepWithoutDeath(2, step, drawn) : row.GetBallRewardsFromStep(3, step, drawn);
        yield return OpenOthers(ball, new(others.ConvertAll(run.CreateReward)));
        yield return CloseBalls();
        TakeInput(false);
        if (run.IsComplete)
        {
            promptPlate.SetActive(false);
            chestWindow.SetActive(true);
            SoundController.Instance.PlaySound("Achievement");
            yield break;
        }
        LayOut(run);
        if (row.GetCurrentTable(run.CurrentStep) > table) yield return TellRound(run);
    }

    IEnumerator Burn(CardFlipFreeEventInstance run, BallView ball)
    {
        run.Burn(balls.IndexOf(ball));
        smoke.Transform.Position = ball.Picture.Transform.Position;
        smoke.Play();
        SoundController.Instance.PlaySound("PieBurnt");
        yield return Wait.Seconds(payOptionDelayAfterDeathCard);
        AskToGoOn(run);
        TakeInput(false);
    }

    void AskToGoOn(CardFlipFreeEventInstance run)
    {
        payOption.Setup(run);
        LetLeave(payOption.Object);
    }

    IEnumerator TellRound(CardFlipFreeEventInstance run)
    {
        var row = run.CardFlipFreeEvent;
        bannerPicture.LoadSprite(row.GetBallImageId(run.CurrentStep) + "_closed");
        bannerText.SetLocalize("PieRound", Plain(row.GetCurrentTable(run.CurrentStep) + 1));
        ShowBanner(true);
        yield return Wait.Seconds(bannerSeconds);
        ShowBanner(false);
    }

    void ShowBanner(bool isShown)
    {
        rewardsIncreased.SetActive(isShown);
        promptPlate.SetActive(!isShown);
    }

    [ObserverMethod]
    void OnBuyContinueRunCardFlipFreeEvent()
    {
        payOption.Leave();
        LayOut(run!);
    }

    // ---- the end

    void OnTapCollectAndLeave() => Ask(CollectAndLeave);
    void OnTapQuit() => Ask(Leave);

    void Ask(Action yes)
    {
        var hasPrizes = run!.CurrentStep > 0;
        UIController.Instance.OpenYesNoWindow(LocalizationRepository.GetText("Finish the game"),
            LocalizationRepository.GetText(hasPrizes ? "CardFlipCollectQuestion" : "CardFlipQuitQuestion"), yes, new Topic { TakesNothing = hasPrizes });
    }

    public void CollectAndLeave()
    {
        StopRoutines();
        ShowBanner(false);
        payOption.Leave();
        LetPick(false);
        claimWindow.Setup(run!);
    }

    /// <summary>There is nothing to take along.</summary>
    public void Leave()
    {
        payOption.Leave();
        Hide();
        run!.QuitEvent();
        CardFlipEventController.Instance.OpenCardFlipFreeEventPanel();
    }

    void OnTapClaimChest()
    {
        SoundController.Instance.PlaySound("ChestOpen");
        chestWindow.SetActive(false);
        claimWindow.Setup(run!);
        run!.ClaimChestReward();
    }

    void OnTapClaimRewards()
    {
        Hide();
        claimWindow.Hide();
        CardFlipEventController.Instance.ClaimFreeRewards();
    }

    void OnTapBack()
    {
        Hide();
        CardFlipEventController.Instance.OpenCardFlipFreeEventPanel();
    }
}
