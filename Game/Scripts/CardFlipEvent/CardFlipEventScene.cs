namespace NSCopperKettle.Start;

static class CardFlipEventScene
{
    public static readonly FeatureScene Main = new();
}
