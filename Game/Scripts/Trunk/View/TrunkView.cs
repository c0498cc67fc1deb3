namespace NSTrunk.View;

using NSMapObject.View;

public sealed class TrunkView : FurnitureView;
