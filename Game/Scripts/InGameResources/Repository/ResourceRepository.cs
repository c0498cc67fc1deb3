namespace NSResource;

using NSCopperKettle.Repository;
using NSResource.Model;

public sealed class ResourceRepository : JsonRepository<ResourceRepository, Resource>
{
    protected override string JsonFile() => "InGameResource/Resource.json";
}
