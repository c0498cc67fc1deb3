namespace NSIAP.Save;

using NSCopperKettle.Model;

public sealed class SubscriptionOfferHolder
{
    [Saved] Timer? timer;
    public void StartSubscription(double seconds) => timer = Timer.For(TimeSpan.FromSeconds(seconds));
}
