namespace CopperKettle.Trying;

using Hollix;
using NSTutorial;
using NSTutorial.Model;
using Quillet;

/// <summary>What is said and told, and by whom.</summary>
sealed class FirstStories : FirstHourRules
{
    protected override void Look()
    {
        foreach (var scene in TutorialDialogueRepository.Instance.GetAll())
            Must(scene.lines.Length > 0, "TutorialDialogue/TutorialDialogue", $"the scene \"{scene.id}\" has lines");
        foreach (var line in TutorialDialogueRepository.Instance.GetAll().SelectMany(scene => scene.lines).Where(line => line.speaker is not ("" or DialogueController.PlayerSpeaker)))
        {
            var isKnown = People.Exists(line.speaker);
            Must(isKnown, "TutorialDialogue/TutorialDialogue", $"\"{line.speaker}\", who says \"{line.textKey}\", is somebody");
            Must(!isKnown || line.expression == "" || StoryCheck.HasFace(line.speaker, line.expression), "TutorialDialogue/TutorialDialogue", $"{line.speaker}, who says \"{line.textKey}\", has a face \"{line.expression}\"");
        }
        foreach (var story in (string[])[Crafting_01_Story_tut_01.IntroStoryName, "Virid_Intro"])
            Must(StoryFiles.Names.Contains(story), "TutorialDialogue/TutorialDialogue", $"there is a story \"{story}\"");
    }
}
