namespace NSTownOrder.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>What the town has ordered.</summary>
public sealed class TownOrderHolder;
