namespace NSCopperKettle.Start;

using NSGameTask;

static class GameTaskFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(GameTaskRepository), typeof(GameTaskGroupRepository), typeof(OnboardingTaskRepository)],
        Controllers = [typeof(GameTaskController)],
        Views = [(ScreenLayer.Windows, "GameTaskPanel")],
    };
}
