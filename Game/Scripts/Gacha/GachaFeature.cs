namespace NSCopperKettle.Start;

using NSGacha;
using NSGacha.View;

static class GachaFeature
{
    static GachaFeature() => Shader.DrawInMemory("Gacha/CardDissolve", CardDissolve.Draw);

    public static readonly Feature Main = new()
    {
        Tables = [typeof(BannerRepository)],
        Controllers = [typeof(GachaController)],
        Views =
        [
            (ScreenLayer.Panels, "GachaPanel"), (ScreenLayer.Windows, "DropRateWindow"),
            (ScreenLayer.Windows, "DropChestWindow"), (ScreenLayer.Windows, "GachaRewardWindow"),
        ],
    };
}
