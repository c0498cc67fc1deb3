namespace NSCopperKettle.Start;

using NSResourceBin;

static class ResourceBinsScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(ResourceBinRepository)],
        Controllers = [typeof(ResourceBinController)],
    };
}
