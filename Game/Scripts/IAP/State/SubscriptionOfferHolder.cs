namespace NSIAP.Save;

using NSCopperKettle.Model;
using NSReward.Model;

public sealed class SubscriptionOfferHolder
{
    [Saved, Dated] Timer? timer;
    /// <summary>The end, in milliseconds, before it was cut because the clock had gone back. 0: it wasn't.</summary>
    [Saved] long uncutEnd;

    public bool IsSubscribed => timer is { Initialized: true };
    public Timer? Timer => timer;

    /// <summary>A new start replaces the time that is left.</summary>
    public void StartSubscription(double seconds)
    {
        uncutEnd = 0;
        Start(TimeSpan.FromSeconds(seconds));
    }

    void Start(TimeSpan time)
    {
        timer?.Cancel();
        timer = Timer.For(time);
        timer.Task!.Then(TimerCompleted);
        IAPController.Instance.SubscriptionStart();
    }

    void TimerCompleted()
    {
        uncutEnd = 0;
        timer?.Cancel();
        IAPController.Instance.SubscriptionCompleted();
    }

    /// <summary>
    /// What was paid for is only cut after the clock ran ahead: the longest pass may have left the store since. Where it was right
    /// before, and goes forward again, the old end holds.
    /// </summary>
    public void Reinstance()
    {
        if (timer is not { Initialized: true }) return;
        var before = TimeSpan.FromMilliseconds(uncutEnd - TimerController.Instance.Now);
        if (before > TimeSpan.Zero && before <= LongestOnSale)
        {
            uncutEnd = 0;
            Start(before);
        }
        else if (TimerController.Instance.RanAhead > TimeSpan.Zero && timer.Remaining > LongestOnSale)
        {
            uncutEnd = timer.ScheduledAt.ToUnixTimeMilliseconds();
            Start(LongestOnSale);
        }
        else timer.Resume(Start, TimerCompleted);
    }

    /// <summary>No other reward is built: one with a mistake would keep the shop shut.</summary>
    static TimeSpan LongestOnSale => TimeSpan.FromSeconds(
        OfferRepository.Instance.GetAll().SelectMany(offer => offer.rewards).Where(reward => reward.GetID() == nameof(SubscriptionReward))
            .Select(pass => new SubscriptionReward(pass.Value).GetRewardAmount()).DefaultIfEmpty().Max());
}
