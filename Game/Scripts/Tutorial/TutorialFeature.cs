namespace NSCopperKettle.Start;

using NSTutorial;

static class TutorialFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(TutorialDialogueRepository), typeof(TutorialLibraryRepository)],
        Controllers = [typeof(TutorialController), typeof(DialogueController)],
    };
}
