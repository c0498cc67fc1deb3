namespace NSTrunk;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSTrunk.Save;

public sealed class TrunkController : MonoController<TrunkController>
{
    public Trunks Trunks => Profile.Instance.ProfileData!.Trunks;
}
