namespace NSCopperKettle.Start;

using NSGameTask;

static class GameTaskScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(GameTaskController)],
    };
}
