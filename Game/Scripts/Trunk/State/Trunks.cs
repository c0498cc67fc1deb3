namespace NSTrunk.Save;

using NSMapObject.Save;

public sealed class Trunks : FurnitureHolder<TrunkInstance>;
