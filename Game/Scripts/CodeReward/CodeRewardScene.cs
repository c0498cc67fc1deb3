namespace NSCopperKettle.Start;

static class CodeRewardScene
{
    public static readonly FeatureScene Main = new();
}
