namespace NSDecoration;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSDecoration.Save;

public sealed class DecorationController : MonoController<DecorationController>
{
    public Decorations Decorations => Profile.Instance.ProfileData!.Decorations;
}
