namespace NSCopperKettle.Start;

using NSTownOrder;

static class TownOrderFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(TownOrderRepository), typeof(TownOrderSystemRepository)],
        Controllers = [typeof(TownOrderController)],
    };
}
