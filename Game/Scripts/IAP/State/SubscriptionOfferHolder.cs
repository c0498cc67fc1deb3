namespace NSIAP.Save;

using NSCopperKettle.Model;

public sealed class SubscriptionOfferHolder
{
    [Saved] Timer? timer;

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

    public void Reinstance() => timer?.Resume(Start, TimerCompleted);
}
