namespace NSGameTask.Model;

public sealed class ByIapOffer(string args) : GameTaskInstance(args);
public sealed class BySubscriptionOffer(string args) : GameTaskInstance(args);
