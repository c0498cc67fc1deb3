namespace NSCopperKettle.Start;

using NSTutorial;

static class TutorialScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(TutorialController)],
    };
}
