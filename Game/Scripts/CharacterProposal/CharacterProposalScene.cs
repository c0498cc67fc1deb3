namespace NSCopperKettle.Start;

static class CharacterProposalScene
{
    public static readonly FeatureScene Main = new();
}
