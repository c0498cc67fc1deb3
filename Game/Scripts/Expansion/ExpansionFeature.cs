namespace NSCopperKettle.Start;

using NSExpansion;
using NSExpansion.View;

static class ExpansionFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ExpansionRepository)],
        Controllers = [typeof(ExpansionController)],
        OnMap = [typeof(ExpansionView)],
        Views = [(ScreenLayer.Hud, "ExpansionBuy"), (ScreenLayer.Popups, "ExpansionComplete")],
    };
}
