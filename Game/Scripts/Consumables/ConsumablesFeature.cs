namespace NSCopperKettle.Start;

using NSConsumables;

static class ConsumablesFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ConsumableRepository)],
        Controllers = [typeof(ConsumableController)],
        Views = [(ScreenLayer.Windows, "ConsumablePanel")],
    };
}
