namespace NSTutorial;

using NSCopperKettle.Base;

/// <summary>Plays what is said between the steps of the tutorial.</summary>
public sealed class DialogueController : MonoController<DialogueController>
{
    public bool IsPlaying => false;

    public void PlayDialogue(string sceneId) { }
    public void Advance() { }
    public string GetSpeakerDisplayName(string speaker) => speaker;
}
