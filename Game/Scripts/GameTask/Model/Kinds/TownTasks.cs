namespace NSGameTask.Model;

public sealed class BuildingTick(string args) : GameTaskInstance(args);
public sealed class GatherResources(string args) : GameTaskInstance(args);
