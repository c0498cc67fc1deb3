namespace NSRack.View;

using NSMapObject.View;

public sealed class RackView : FurnitureView;
