namespace NSTrunk.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSMapObject.Model;

public sealed class Trunk : Model
{
    public string id = "";
    public TrunkStage[] stages = [];

    public override string GetID() => id;
    public List<TrunkStage> Stages => [.. stages];
}

public sealed class TrunkStage : ListModel<TrunkLevel>;

public sealed class TrunkLevel : MapObjectLevel
{
    public int inventoryCap;
}
