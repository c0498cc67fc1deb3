namespace NSTutorial.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>People talk in the shop.</summary>
public abstract class DialogueStep<TNext> : TutorialStep where TNext : TutorialStep
{
    readonly string scene;

    protected DialogueStep([Refers<TutorialDialogueScene>] string scene)
    {
        this.scene = scene;
        OnceInShop(() =>
        {
            Before();
            Talk();
        });
    }

    /// <summary>What the talk is about. Whatever there is to say of it waits until everybody has spoken.</summary>
    protected virtual void Before() { }
    protected virtual void Afterwards() { }

    void Talk()
    {
        Hear(DialogueController.Instance);
        DialogueController.Instance.PlayDialogue(scene);
        if (!DialogueController.Instance.IsPlaying && !IsOver) OnDialogueCompleted(scene);
    }

    [ObserverMethod]
    protected void OnDialogueCompleted(string completed)
    {
        if (completed != scene) return;
        Afterwards();
        GoOn<TNext>();
    }
}
