namespace NSCopperKettle.Start;

using NSGameTask;

static class GameTaskFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(GameTaskController)],
    };
}
