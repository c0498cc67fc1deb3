namespace NSDecoration;

using NSCopperKettle.Save;
using NSDecoration.Save;
using NSDecoration.View;
using NSMapObject;
using NSMapObject.Save;

public sealed class DecorationController : StoredFurnitureController<DecorationController, DecorationInstance>
{
    public Decorations Decorations => Profile.Instance.ProfileData!.Decorations;
    protected override FurnitureHolder<DecorationInstance> Holder => Decorations;
    public override Type? ViewOf(string rowId) => DecorationRepository.Instance.GetByID(rowId) == null ? null : typeof(DecorationView);
}
