namespace NSTutorial;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSServer;
using NSTutorial.Model;

/// <summary>Plays what is said between the steps of the tutorial, one scene after the other.</summary>
public sealed class DialogueController : MonoController<DialogueController>
{
    const string PlayerNamePlaceholder = "{G_PlayerName}";
    public const string PlayerSpeaker = "MC";

    readonly Queue<string> pendingSceneIds = [];
    List<TutorialDialogueLine> lines = [];
    string? sceneId;
    int lineIndex;

    public bool IsPlaying { get; private set; }

    public void PlayDialogue([Refers<TutorialDialogueScene>] string scene)
    {
        if (IsPlaying)
        {
            if (scene != sceneId && !pendingSceneIds.Contains(scene)) pendingSceneIds.Enqueue(scene);
            return;
        }
        if (TutorialDialogueRepository.Instance.GetByID(scene) is not { } row)
        {
            Log.Error($"[DialogueController] Missing tutorial dialogue scene: {scene}");
            return;
        }
        (sceneId, lines, lineIndex, IsPlaying) = (scene, row.Lines, -1, true);
        TutorialController.Instance.DisableInput();
        NotifyAll("OnShowDialoguePanel");
        Advance();
    }

    public void Advance()
    {
        if (!IsPlaying) return;
        if (++lineIndex >= lines.Count)
        {
            Complete();
            return;
        }
        var line = lines[lineIndex];
        var text = LocalizationRepository.GetText(line.textKey).Replace(PlayerNamePlaceholder, PlayerName);
        NotifyAll("OnShowDialogueLine", line.speaker, line.expression, text, line);
    }

    void Complete()
    {
        IsPlaying = false;
        NotifyAll("OnHideDialoguePanel");
        TutorialController.Instance.EnableInput();
        var ended = sceneId;
        sceneId = null;
        NotifyAll("OnDialogueCompleted", ended);
        if (!IsPlaying && pendingSceneIds.TryDequeue(out var next)) PlayDialogue(next);
    }

    // ---- names

    static string PlayerName => Server.Player?.ShownName ?? NameOf("MC_Name");

    public string GetSpeakerDisplayName(string? speaker) =>
        string.IsNullOrEmpty(speaker) ? "" : speaker.Equals(PlayerSpeaker, StringComparison.OrdinalIgnoreCase) ? PlayerName : NameOf(speaker);

    static string NameOf(string key) => LocalizationRepository.Instance.GetByID(key)?.Value is { Length: > 0 } text ? text : key;
}
