namespace NSResourceBin;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSResourceBin.Model;

public sealed class ResourceBinRepository : JsonRepository<ResourceBinRepository, ResourceBin>
{
    protected override string JsonFile() => "ResourceBin/ResourceBin.json";
}
