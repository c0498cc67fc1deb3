namespace NSCopperKettle.Start;

using NSGacha;
using NSGacha.View;

static class GachaFeature
{
    static GachaFeature() => MemoryDrawings.Register();

    public static readonly Feature Main = new()
    {
        Tables = [typeof(BannerRepository)],
        Controllers = [typeof(GachaController)],
        Views =
        [
            (ScreenLayer.Panels, "GachaPanel"), (ScreenLayer.Windows, "DropRateWindow"),
            (ScreenLayer.Windows, "DropChestWindow"), (ScreenLayer.Windows, "GachaRewardWindow"), (ScreenLayer.Windows, "GachaAnimation"),
        ],
    };
}
