namespace NSCopperKettle.Start;

static class WheelRollEventScene
{
    public static readonly FeatureScene Main = new();
}
