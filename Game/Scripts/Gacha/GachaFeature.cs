namespace NSCopperKettle.Start;

using NSGacha;

static class GachaFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(BannerRepository)],
        Controllers = [typeof(GachaController)],
    };
}
