namespace NSCopperKettle.Start;

using NSTownOrder;
using NSTownOrder.View;

static class TownOrderFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(TownOrderRepository), typeof(TownOrderSystemRepository)],
        Controllers = [typeof(TownOrderController)],
        OnMap = [typeof(MarloOnMap)],
        Views = [(ScreenLayer.Windows, "TownOrdersWindow"), (ScreenLayer.Windows, "TownOrderPanel")],
    };
}
