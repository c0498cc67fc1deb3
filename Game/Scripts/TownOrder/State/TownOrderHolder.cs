namespace NSTownOrder.Save;

/// <summary>What the town has ordered.</summary>
public sealed class TownOrderHolder;
