namespace NSCopperKettle.Start;

using NSCopperKettle.Model.Map;
using NSTrunk;
using NSTrunk.Save;

static class TrunkFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(TrunkRepository)],
        Controllers = [typeof(TrunkController)],
        NewGame = profile => profile.Trunks.AddToShop(new TrunkInstance(TrunkRepository.Instance.GetFirst()!, new Tile(10, 2))),
    };
}
