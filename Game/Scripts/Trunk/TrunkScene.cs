namespace NSCopperKettle.Start;

using NSTrunk;

static class TrunkScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(TrunkRepository)],
        Controllers = [typeof(TrunkController)],
    };
}
