/*
 * Loads the tutorial's dialogue scenes from their JSON file through the shared repository base.
 */
namespace NSTutorial;

using NSCopperKettle.Repository;
using NSTutorial.Model;

public sealed class TutorialDialogueRepository : JsonRepository<TutorialDialogueRepository, TutorialDialogueScene>
{
    protected override string JsonFile() => "TutorialDialogue/TutorialDialogue.json";
}
