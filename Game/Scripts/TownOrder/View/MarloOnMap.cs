namespace NSTownOrder.View;

using NSCopperKettle.Base;
using NSMap.View;

/// <summary>Brings Marlo into the shop when it opens.</summary>
public sealed class MarloOnMap : MapGuests<MarloOnMap>
{
    protected override void WhenCreated() => TownOrderController.Instance.Attach(this);

    [ObserverMethod]
    void OnSpawnMarlo() => Bring(MarloChibiView.Name, MarloChibiView.Name + "_Chibi", (walker, _) => walker.Object.Add<MarloChibiView>().Setup(walker));
}
