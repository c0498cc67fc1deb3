namespace NSDecoration;

using NSCopperKettle.Save;
using NSDecoration.Save;
using NSMapObject;

public sealed class DecorationController : StoredFurnitureController<DecorationController, DecorationInstance>
{
    public Decorations Decorations => Profile.Instance.ProfileData!.Decorations;
    protected override ShopHolder<DecorationInstance> Holder => Decorations;
}
