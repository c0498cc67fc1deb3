namespace NSResourceBin.Save;

using NSMapObject.Save;

public sealed class ResourceBins : FurnitureHolder<ResourceBinInstance>;
