namespace NSInventory.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class Components : Storage<StringBag, StringStack, string>;

public sealed class Consumables : Storage<StringBag, StringStack, string>;

/// <summary>Finished goods: a recipe and a quality each.</summary>
public sealed class CraftedItems;
