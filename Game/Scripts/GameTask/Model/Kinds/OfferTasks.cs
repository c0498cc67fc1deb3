namespace NSGameTask.Model;

using NSIAP.Model;
using NSCopperKettle.Model;

[Argument<Offer>(1)]
public sealed class ByIapOffer(string args) : GameTaskInstance(args);
[Argument<Offer>(1)]
public sealed class BySubscriptionOffer(string args) : GameTaskInstance(args);
