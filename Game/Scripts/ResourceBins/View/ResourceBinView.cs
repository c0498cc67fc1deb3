namespace NSResourceBin.View;

using NSMapObject.View;

public sealed class ResourceBinView : FurnitureView;
