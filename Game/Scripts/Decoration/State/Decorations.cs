namespace NSDecoration.Save;

using NSCopperKettle.Model.Map;
using NSDecoration.Model;
using NSMapObject.Save;

public sealed class Decorations : FurnitureHolder<DecorationInstance>;

public sealed class DecorationInstance : MapObjectInstance
{
    static readonly Decoration nothing = new();
    Decoration? decoration;

    DecorationInstance() { }
    public DecorationInstance(Decoration decoration, Tile tile) : base(decoration.GetID(), tile) { }

    public Decoration Decoration => (decoration ??= DecorationRepository.Instance.GetByID(MapObjectId)) ?? nothing;
    public override bool IsKnown => Decoration != nothing;
    public override bool TakesRoom => false;
    public override TileGrid TileGrid => Footprint(Decoration.width, Decoration.height);
}
