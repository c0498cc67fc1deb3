namespace NSTrunk.Save;

using NSCopperKettle.Save;

public sealed class Trunks : ShopHolder<TrunkInstance>;
