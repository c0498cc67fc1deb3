namespace NSCopperKettle.Start;

using NSExpansion;

static class ExpansionScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(ExpansionRepository)],
        Controllers = [typeof(ExpansionController)],
    };
}
