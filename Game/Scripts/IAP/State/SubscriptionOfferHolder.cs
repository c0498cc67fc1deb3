namespace NSIAP.Save;

using NSCopperKettle.Model;
using NSReward.Model;

public sealed class SubscriptionOfferHolder
{
    [Saved, Dated] Timer? timer;

    public bool IsSubscribed => timer is { Initialized: true };
    public Timer? Timer => timer;

    /// <summary>A new start replaces the time that is left.</summary>
    public void StartSubscription(double seconds) => Start(TimeSpan.FromSeconds(seconds));

    void Start(TimeSpan time)
    {
        timer?.Cancel();
        timer = Timer.For(time);
        timer.Task!.Then(TimerCompleted);
        IAPController.Instance.SubscriptionStart();
    }

    void TimerCompleted()
    {
        timer?.Cancel();
        IAPController.Instance.SubscriptionCompleted();
    }

    /// <summary>What was paid for is only cut after the clock ran ahead: the longest pass may have left the store since.</summary>
    public void Reinstance() => timer?.Resume(Start, TimerCompleted, TimerController.Instance.RanAhead > TimeSpan.Zero ? LongestOnSale : null);

    static TimeSpan LongestOnSale => TimeSpan.FromSeconds(
        OfferRepository.Instance.GetAll().SelectMany(offer => offer.Rewards).OfType<SubscriptionReward>().Select(pass => pass.GetRewardAmount()).DefaultIfEmpty().Max());
}
