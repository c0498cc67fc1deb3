namespace NSCharacterProposal.View;

using NSCharacterProposal.Save;
using NSCopperKettle.Base;
using NSMap.View;

public sealed class ProposalsOnMap : MapGuests<ProposalsOnMap>
{
    protected override void WhenCreated() => CharacterProposalController.Instance.Attach(this);

    [ObserverMethod]
    void OnSendCharacterProposal(CharacterProposalInstance proposal) =>
        Bring(proposal.GetID(), proposal.PrefabId, (walker, path) => walker.Object.Add<CharacterProposalView>().Setup(proposal, path));

    [ObserverMethod]
    void OnSpawnCharacterProposal(CharacterProposalInstance proposal) =>
        Bring(proposal.GetID(), proposal.PrefabId, (walker, _) => walker.Object.Add<CharacterProposalView>().Spawn(proposal));
}
