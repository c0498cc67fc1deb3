namespace NSCopperKettle.Start;

using NSCodeReward;

static class CodeRewardFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(CodeRewardRepository)],
        Controllers = [typeof(CodeRewardController)],
        Views = [(ScreenLayer.Windows, "CodeRewardPanel")],
    };
}
