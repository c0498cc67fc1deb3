namespace NSCopperKettle.Start;

static class RewardScene
{
    public static readonly FeatureScene Main = new();
}
