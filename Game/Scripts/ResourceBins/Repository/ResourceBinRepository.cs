namespace NSResourceBin;

using NSCopperKettle.Repository;
using NSResourceBin.Model;

public sealed class ResourceBinRepository : JsonRepository<ResourceBinRepository, ResourceBin>
{
    protected override string JsonFile() => "ResourceBin/ResourceBin.json";
}
