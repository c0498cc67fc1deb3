namespace NSCopperKettle.Start;

using NSCharacterProposal;
using NSCharacterProposal.View;

static class CharacterProposalFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(CharacterProposalController)],
        OnMap = [typeof(ProposalsOnMap)],
    };
}
