namespace NSRack.Save;

using NSMapObject.Save;

public sealed class Racks : FurnitureHolder<RackInstance>;
