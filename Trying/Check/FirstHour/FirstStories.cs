namespace CopperKettle.Trying;

using Hollix;
using NSTutorial;
using NSTutorial.Model;
using Quillet;

/// <summary>A scene that isn't there would never end.</summary>
sealed class FirstStories : FirstHourRules
{
    protected override void Look()
    {
        foreach (var scene in (string[])
        [
            Crafting_01_Story_tut_01.IntroDialogueSceneId, Furniture_01_Story_tut_03.DialogueSceneId, Furniture_06_Story_tut_04.DialogueSceneId,
            AdvanceCrafting_02_Story_tut_05.DialogueSceneId, AdvanceCrafting_06_Tier2Info.DialogueSceneId, Quests_10_Story_tut_10.DialogueSceneId,
            Gacha_03_Story_tut_11.DialogueSceneId, UpgradeItem.DialogueSceneId, TownOrderStory.DialogueSceneId,
        ])
            Must(TutorialDialogueRepository.Instance.GetByID(scene)?.lines.Length > 0, "TutorialDialogue/TutorialDialogue", $"the scene \"{scene}\" has lines");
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
