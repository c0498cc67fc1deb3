namespace NSCharacterProposal.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSQuillet;

/// <summary>What a visitor wants of the player.</summary>
public abstract class Proposal(string args) : Property(args)
{
    public virtual void Propose() { }
    protected void Completed() => CharacterProposalController.Instance.ProposalCompleted(this);
}

[Usage("story", "She tells a story; with its end she has said what she came for.")]
public sealed class StartStory(string args) : Proposal(args), IObserver
{
    string Story => ArgsArray[0];

    public override void Propose()
    {
        QuilletController.Instance.Attach(this);
        QuilletController.Instance.StartStory(Story, isCancelable: true);
    }

    [ObserverMethod]
    void OnStoryCompleted(string storyId)
    {
        if (storyId != Story) return;
        QuilletController.Instance.Detach(this);
        Completed();
    }

    /// <summary>She waits, and can be asked again.</summary>
    [ObserverMethod]
    void OnStoryCanceled(string storyId)
    {
        if (storyId == Story) QuilletController.Instance.Detach(this);
    }
}
