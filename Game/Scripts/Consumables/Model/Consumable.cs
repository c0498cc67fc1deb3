namespace NSConsumables.Model;

using NSCopperKettle.Model;

/// <summary>Base of what a consumable does.</summary>
public abstract class Consumable(string args) : Property(args);
