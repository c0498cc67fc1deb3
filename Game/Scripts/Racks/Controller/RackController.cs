namespace NSRack;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSRack.Save;

public sealed class RackController : MonoController<RackController>
{
    public Racks Racks => Profile.Instance.ProfileData!.Racks;
}
