namespace NSIAP.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class SubscriptionOfferHolder
{
    [Saved] Timer? timer;
    public void StartSubscription(double seconds) => timer = Timer.For(TimeSpan.FromSeconds(seconds));
}
