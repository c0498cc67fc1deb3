namespace NSRack.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSMapObject.Model;

public sealed class Rack : Model
{
    public string id = "";
    public RackStage[] stages = [];

    public override string GetID() => id;
    public List<RackStage> Stages => [.. stages];
}

public sealed class RackStage : ListModel<RackLevel>;

public sealed class RackLevel : MapObjectLevel
{
    public int energyCap, storageCap;
}
