namespace NSRack.Model;

using NSCopperKettle.Model;
using NSMapObject.Model;

[ShownById(HasPicture = false)]
public sealed class Rack : FurnitureForSale<RackStage, RackLevel>
{
    /// <summary>The places of all stages in order.</summary>
    public List<ListModelString> Slots => [.. stages.SelectMany(stage => stage.slots)];

    public IReadOnlyList<RackLevel> RackLevels => Levels;
    public override int InShopCount => RackController.Instance.Racks.InShop.Count(piece => piece.MapObjectId == id);
}

public sealed class RackStage : ListModel<RackLevel>
{
    /// <summary>Places that open with this stage, each with the item types it takes.</summary>
    public ListModelString[] slots = [];
}

public sealed class RackLevel : MapObjectLevel
{
    [Saved] int energyCap, storageCap;
    public int EnergyCap => energyCap;
    public int StorageCap => storageCap;
}
