namespace NSCopperKettle.Start;

using NSTutorial;

static class TutorialFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(TutorialController)],
    };
}
