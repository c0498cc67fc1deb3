namespace NSResourceBin.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSMapObject.Model;

public sealed class ResourceBin : Model
{
    public string id = "";
    public string resourceId = "";
    public ResourceBinStage[] stages = [];

    public override string GetID() => id;
    public List<ResourceBinStage> Stages => [.. stages];
}

public sealed class ResourceBinStage : ListModel<ResourceBinLevel>;

public sealed class ResourceBinLevel : MapObjectLevel
{
    public int storageCap;
}
