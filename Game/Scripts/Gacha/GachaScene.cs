namespace NSCopperKettle.Start;

using NSGacha;

static class GachaScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(GachaController)],
    };
}
