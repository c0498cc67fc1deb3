namespace NSIAP.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSIAP.Model;
using NSReward.Model;

/// <summary>Pays at each midnight. What falls due while the game is closed is paid at the next start, in one window.</summary>
public sealed class MonthlyOfferInstance : Model
{
    /// <summary>As it was when it was bought.</summary>
    [Saved] MonthlyOffer monthlyOffer = new();
    [Saved, Dated] Timer? timer, nextRewardTimer;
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
        timer?.Resume(StartEnd, TimerCompleted, TimeSpan.FromDays(monthlyOffer.DaysCount));
        nextRewardTimer?.Resume(left => AwaitReward(Timer.For(left)), NextRewardTimerCompleted, TimerController.Instance.TimeToTomorrow);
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
        var first = nextRewardTimer!.ScheduledAt;
        nextRewardTimer.Cancel();
        var midnights = Math.Min(rewardsCount, 1 + (int)(TimerController.Instance.DateTimeNow - first).TotalDays);
        if (rewardsCount > midnights) AwaitReward(Timer.At(first.AddDays(midnights)));
        Pay(midnights);
    }

    void Pay(int days)
    {
        if (days == 0) return;
        rewardsCount -= days;
        SoundController.Instance.PlaySound("DailyGift");
        UIController.Instance.GiveFor(monthlyOffer.Offer?.Title ?? "", () => Reward.ClaimAll(Enumerable.Repeat(monthlyOffer.Rewards, days).SelectMany(rewards => rewards)));
    }

    /// <summary>All of them were paid for: whoever was away to the end still gets the rest.</summary>
    void TimerCompleted()
    {
        timer?.Cancel();
        nextRewardTimer?.Cancel();
        Pay(rewardsCount);
        IAPController.Instance.MonthlyOfferEnds(this);
    }
}
