namespace NSCardFlipEvent.View;

using System.Collections;
using System.Globalization;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSFairs.View;
using NSReward.Model;

/// <summary>Where a round is played: one ball of each step is opened, and the others show what they held.</summary>
public abstract class RoundWindow : UIView
{
    [Authored] float openBallsDelay = 0.6f, openNextBallDelay = 0.2f;
    [Authored] protected StepLadder ladder;
    [Authored] Label step, prompt;
    [Authored] TimerTextView time;
    [Authored] string promptKey = "";
    [Authored] protected SceneObject promptPlate;
    [Authored] Prize prize;
    [Authored] Button back;
    [Authored] protected List<BallView> balls = [];
    [Authored] protected ClaimRewardsWindow claimWindow;
    PrizeTally? tally;

    protected PrizeTally Tally => tally ??= new PrizeTally(prize);
    protected Wait WaitForBalls() => Wait.Seconds(openBallsDelay);

    /// <summary>What isn't taken by the end of the fair is lost.</summary>
    protected void ShowTime(Timer end) => time.Setup(end);

    protected void ShowStep(int current, int total) =>
        step.SetLocalize("FairStep", Plain(Math.Min(current + 1, total)), Plain(total));

    protected static string Plain(int number) => number.ToString(CultureInfo.InvariantCulture);

    protected void LetPick(bool canPick)
    {
        foreach (var ball in balls) ball.Interactable = canPick;
        if (canPick) prompt.SetLocalize(promptKey);
    }

    /// <summary>A question about going on is no trap: Escape leaves by the arrow, and the round waits.</summary>
    protected void LetLeave(SceneObject question) => question.First<KeyWindow>()!.CloseButton = back;

    protected void Tell(Reward reward) => prompt.SetLocalize(() => PrizeName.WithAmount(reward) + "!");

    /// <summary>In any order, one after the other.</summary>
    protected IEnumerator OpenOthers(BallView chosen, Queue<Reward> rewards)
    {
        foreach (var other in EnumerableExtension.Shuffle(balls.Where(ball => ball != chosen && ball.Object.ActiveSelf)).ToArray())
        {
            if (!rewards.TryDequeue(out var reward)) break;
            other.Open(reward.Given, isChosen: false);
            yield return Wait.Seconds(openNextBallDelay);
        }
    }

    protected IEnumerator CloseBalls()
    {
        yield return Wait.Seconds(openBallsDelay);
        foreach (var ball in balls.Where(ball => ball.Object.ActiveSelf)) ball.Close();
        yield return Wait.Seconds(openBallsDelay / 2);
    }

    /// <summary>The prize jumps out of its ball into the tray.</summary>
    protected void Keep(BallView ball, Reward reward)
    {
        var added = Tally.AddWithBump(reward);
        var from = ball.Picture.Transform.Position;
        PickupController.Instance.Pickup(from, added.Picture.Transform, reward.GetSpriteId(), 1, () => { });
    }
}
