namespace NSCopperKettle.Start;

using NSCharacterProposal;

static class CharacterProposalFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(CharacterProposalController)],
    };
}
