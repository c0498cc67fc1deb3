namespace NSResourceBin.Save;

using NSCopperKettle.Save;

public sealed class ResourceBins : ShopHolder<ResourceBinInstance>;
