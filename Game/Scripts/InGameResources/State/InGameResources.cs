namespace NSResource.Save;

using NSCopperKettle.Model;
using NSResource.Model;

public sealed class InGameResources
{
    [Saved] List<ResourceInstance> resources = [];

    public ResourceInstance? GetResourceInstance(string resourceId) => resources.Find(r => r.GetID() == resourceId && r.IsKnown);

    public ResourceInstance AddNewResource(Resource resource)
    {
        var instance = new ResourceInstance(resource);
        resources.AddUnique(instance);
        return instance;
    }

    public bool CanTake(KeyIntPair amount) => GetResourceInstance(amount.GetID())?.Count >= amount.Value;

    /// <summary>All of it or nothing.</summary>
    public void Take(KeyIntPair amount)
    {
        if (CanTake(amount)) GetResourceInstance(amount.GetID())!.Take(amount.Value);
    }

    public void Reinstance()
    {
        foreach (var resource in resources.Where(resource => resource.IsKnown)) resource.Reinstance();
    }
}
