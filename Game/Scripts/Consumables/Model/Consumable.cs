namespace NSConsumables.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

/// <summary>Base of what a consumable does.</summary>
public abstract class Consumable(string args) : Property(args);
