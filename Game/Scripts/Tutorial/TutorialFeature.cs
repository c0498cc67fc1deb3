namespace NSCopperKettle.Start;

using NSTutorial;

static class TutorialFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(TutorialDialogueRepository), typeof(TutorialLibraryRepository)],
        Controllers = [typeof(TutorialController), typeof(DialogueController)],
        Views =
        [
            (ScreenLayer.Windows, "TutorialLibraryPanel"),
            (ScreenLayer.Tutorial, "TutorialBlockInput"), (ScreenLayer.Tutorial, "TutorialTask"), (ScreenLayer.Tutorial, "TutorialMapButton"),
            (ScreenLayer.Tutorial, "TutorialPanel"), (ScreenLayer.Dialogue, "TutorialDialoguePanel"),
        ],
    };
}
