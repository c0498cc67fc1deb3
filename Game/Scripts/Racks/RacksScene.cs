namespace NSCopperKettle.Start;

using NSRack;

static class RacksScene
{
    public static readonly FeatureScene Main = new()
    {
        Tables = [typeof(RackRepository)],
        Controllers = [typeof(RackController)],
    };
}
