namespace NSCopperKettle.Start;

using NSResource;

static class InGameResourcesScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(ResourceRepository)],
        Controllers = [typeof(ResourceController)],
    };
}
