namespace NSGameTask.Model;

using NSCopperKettle.Model;
using NSCustomer.Model;

public sealed class PullGacha(string args) : GameTaskInstance(args);
[Argument<Customer>(1)]
public sealed class GetHeroShards(string args) : GameTaskInstance(args);
public sealed class GetHeroRarityShards(string args) : GameTaskInstance(args);
