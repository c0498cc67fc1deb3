namespace NSCopperKettle.Start;

using NSResourceBin;

static class ResourceBinsFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ResourceBinRepository)],
        Controllers = [typeof(ResourceBinController)],
    };
}
