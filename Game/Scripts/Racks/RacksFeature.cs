namespace NSCopperKettle.Start;

using NSRack;

static class RacksFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(RackRepository)],
        Controllers = [typeof(RackController)],
    };
}
