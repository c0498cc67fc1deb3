namespace NSCopperKettle.Start;

using NSTrunk;

static class TrunkFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(TrunkRepository)],
        Controllers = [typeof(TrunkController)],
    };
}
