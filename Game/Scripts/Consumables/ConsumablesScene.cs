namespace NSCopperKettle.Start;

static class ConsumablesScene
{
    public static readonly FeatureScene Main = new();
}
