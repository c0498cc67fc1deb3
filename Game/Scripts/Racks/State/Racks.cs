namespace NSRack.Save;

using NSCopperKettle.Save;

public sealed class Racks : ShopHolder<RackInstance>;
