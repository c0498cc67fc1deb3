namespace NSIAP.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP.Model;
using NSReward.Model;

/// <summary>Pays at each midnight. Those that pass while the game is closed are paid at the next start, one after another.</summary>
public sealed class MonthlyOfferInstance : Model
{
    /// <summary>As it was when it was bought.</summary>
    [Saved] MonthlyOffer monthlyOffer = new();
    [Saved] Timer? timer, nextRewardTimer;
    /// <summary>Still to come.</summary>
    [Saved] int rewardsCount;

    MonthlyOfferInstance() { }

    public MonthlyOfferInstance(MonthlyOffer row)
    {
        (monthlyOffer, rewardsCount) = (row, row.DaysCount);
        StartEnd(TimeSpan.FromDays(row.DaysCount));
        AwaitReward(Timer.For(TimerController.Instance.TimeToTomorrow));
    }

    public override string GetID() => monthlyOffer.GetID();
    public MonthlyOffer MonthlyOffer => monthlyOffer;
    public Timer? Timer => timer;
    public int RewardsCount => rewardsCount;

    public void Reinstance()
    {
        timer?.Resume(StartEnd, TimerCompleted);
        nextRewardTimer?.Resume(left => AwaitReward(Timer.For(left)), NextRewardTimerCompleted);
    }

    void StartEnd(TimeSpan time)
    {
        timer = Timer.For(time);
        timer.Task!.Then(TimerCompleted);
    }

    void AwaitReward(Timer next)
    {
        nextRewardTimer = next;
        next.Task!.Then(NextRewardTimerCompleted);
    }

    void NextRewardTimerCompleted()
    {
        var paidAt = nextRewardTimer!.ScheduledAt;
        nextRewardTimer.Cancel();
        rewardsCount--;
        if (rewardsCount > 0) AwaitReward(Timer.At(paidAt.AddDays(1)));
        SoundController.Instance.PlaySound("DailyGift");
        Reward.ClaimAll(monthlyOffer.Rewards);
    }

    void TimerCompleted()
    {
        timer?.Cancel();
        nextRewardTimer?.Cancel();
        IAPController.Instance.MonthlyOfferEnds(this);
    }
}
