namespace NSResource;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSResource.Model;

public sealed class ResourceRepository : JsonRepository<ResourceRepository, Resource>
{
    protected override string JsonFile() => "InGameResource/Resource.json";
}
