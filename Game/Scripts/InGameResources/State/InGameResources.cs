namespace NSResource.Save;

using NSResource.Model;

public sealed class InGameResources
{
    [Saved] List<ResourceInstance> resources = [];

    public ResourceInstance? GetResourceInstance(string resourceId) => resources.Find(r => r.GetID() == resourceId);

    public ResourceInstance AddNewResource(Resource resource)
    {
        var instance = new ResourceInstance(resource);
        resources.AddUnique(instance);
        return instance;
    }
}
