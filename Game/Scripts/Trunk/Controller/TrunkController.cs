namespace NSTrunk;

using NSCopperKettle.Save;
using NSMapObject;
using NSMapObject.Save;
using NSTrunk.Save;
using NSTrunk.View;

public sealed class TrunkController : StoredFurnitureController<TrunkController, TrunkInstance>
{
    public Trunks Trunks => Profile.Instance.ProfileData!.Trunks;
    protected override FurnitureHolder<TrunkInstance> Holder => Trunks;
    public override Type? ViewOf(string rowId) => TrunkRepository.Instance.GetByID(rowId) == null ? null : typeof(TrunkView);
    protected override void Upgraded(TrunkInstance trunk) => NotifyAll("OnTrunkUpgraded", trunk);
}
