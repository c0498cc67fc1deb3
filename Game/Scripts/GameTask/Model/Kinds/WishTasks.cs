namespace NSGameTask.Model;

public sealed class PullGacha(string args) : GameTaskInstance(args);
public sealed class GetHeroShards(string args) : GameTaskInstance(args);
public sealed class GetHeroRarityShards(string args) : GameTaskInstance(args);
