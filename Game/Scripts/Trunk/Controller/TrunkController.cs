namespace NSTrunk;

using NSCopperKettle.Save;
using NSMapObject;
using NSTrunk.Save;

public sealed class TrunkController : StoredFurnitureController<TrunkController, TrunkInstance>
{
    public Trunks Trunks => Profile.Instance.ProfileData!.Trunks;
    protected override ShopHolder<TrunkInstance> Holder => Trunks;
    protected override void Upgraded(TrunkInstance trunk) => NotifyAll("OnTrunkUpgraded", trunk);
}
