namespace NSDecoration.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSDecoration.Model;
using NSMapObject.Save;

public sealed class Decorations : ShopHolder<DecorationInstance>;

public sealed class DecorationInstance : MapObjectInstance
{
    DecorationInstance() { }
    public DecorationInstance(Decoration decoration, Tile tile) : base(decoration.GetID(), tile) { }
}
