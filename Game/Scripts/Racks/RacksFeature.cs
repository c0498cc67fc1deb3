namespace NSCopperKettle.Start;

using NSCopperKettle.Model.Map;
using NSRack;
using NSRack.Save;

static class RacksFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(RackRepository)],
        Controllers = [typeof(RackController)],
        Views = [(ScreenLayer.Windows, "RackContentWindow")],
        NewGame = profile => profile.Racks.AddToShop(new RackInstance(RackRepository.Instance.GetByID("Weapon Rack")!, new Tile(5, 1))),
    };
}
