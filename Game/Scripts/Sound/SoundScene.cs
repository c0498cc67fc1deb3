namespace NSCopperKettle.Start;

using NSCopperKettle.Repository;

static class SoundScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(SoundController), typeof(SoundRepository)],
        Views = [(ScreenLayer.Notes, "SoundView")],
    };
}
