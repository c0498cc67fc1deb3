namespace NSCopperKettle.Start;

using NSGacha;

static class GachaFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(GachaController)],
    };
}
