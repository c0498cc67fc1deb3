namespace NSCopperKettle.Start;

using NSCharacterProposal;

static class CharacterProposalScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(CharacterProposalController)],
    };
}
