namespace NSPreregistration;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSPreregistration.Save;

public sealed class PreregistrationController : MonoController<PreregistrationController>
{
    public PreregistrationHolder PreregistrationHolder => Profile.Instance.ProfileData!.PreregistrationHolder;
}
