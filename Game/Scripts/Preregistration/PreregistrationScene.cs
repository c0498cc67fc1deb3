namespace NSCopperKettle.Start;

static class PreregistrationScene
{
    public static readonly FeatureScene Main = new();
}
