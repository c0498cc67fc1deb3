namespace NSCopperKettle.Start;

using NSCopperKettle.Repository;

static class SoundFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(SoundController), typeof(SoundRepository)],
        Views = [(ScreenLayer.Notes, "SoundView")],
    };
}
