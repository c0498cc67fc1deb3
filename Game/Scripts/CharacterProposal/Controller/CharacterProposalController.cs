namespace NSCharacterProposal;

using NSCharacterProposal.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSMapCharacter;
using NSMapCharacter.View;

/// <summary>Visitors who want something else than to buy.</summary>
public sealed class CharacterProposalController : MonoController<CharacterProposalController>
{
    public CharacterProposalHolder CharacterProposalHolder => Profile.Instance.ProfileData!.CharacterProposalHolder;

    protected override void WhenCreated()
    {
        GameController.Instance.Attach(this);
        MapCharacterController.Instance.Attach(this);
    }

    /// <summary>Walks in from the street.</summary>
    public void SendCharacterProposal(CharacterProposalInstance instance) => NotifyAll("OnSendCharacterProposal", instance);
    /// <summary>Is there at once.</summary>
    public void SpawnCharacterProposal(CharacterProposalInstance instance) => NotifyAll("OnSpawnCharacterProposal", instance);
    public void ProposalReady(CharacterProposalInstance instance) => NotifyAll("OnProposalReady", instance);
    public void Propose(CharacterProposalInstance instance) => instance.ProposalInstance?.Propose();

    public void ProposalCompleted(Proposal proposal)
    {
        CharacterProposalHolder.RemoveProposal(proposal);
        NotifyAll("OnProposalCompleted", proposal);
    }

    public void ProposalCompleted(string id)
    {
        if (CharacterProposalHolder.GetProposalInstance(id)?.ProposalInstance is { } proposal) ProposalCompleted(proposal);
    }

    [ObserverMethod]
    void OnGameStarted()
    {
        CharacterProposalHolder.RemoveOldBunnies();
        CharacterProposalHolder.Reinstance();
    }

    [ObserverMethod] void OnDestroyMapCharacterView(MapCharacterView view) => CharacterProposalHolder.MapCharacterDestroyed(view.CharacterName);
}
