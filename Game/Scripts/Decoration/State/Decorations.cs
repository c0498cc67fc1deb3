namespace NSDecoration.Save;

using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSDecoration.Model;
using NSMapObject.Save;

public sealed class Decorations : ShopHolder<DecorationInstance>;

public sealed class DecorationInstance : MapObjectInstance
{
    Decoration? decoration;

    DecorationInstance() { }
    public DecorationInstance(Decoration decoration, Tile tile) : base(decoration.GetID(), tile) { }

    public Decoration Decoration => decoration ??= DecorationRepository.Instance.GetByID(MapObjectId)!;
    public override TileGrid TileGrid => Footprint(Decoration.width, Decoration.height);
}
