namespace NSResource.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSResource.Model;
using NSResourceBin;

public sealed class ResourceInstance : Model
{
    [Saved] string id = "";
    [Saved] int count;
    [Saved] Timer? productionTimer;

    ResourceInstance() { }
    public ResourceInstance(Resource resource) => id = resource.GetID();

    public override string GetID() => id;
    public int Count => count;
    public Resource Resource => ResourceRepository.Instance.GetByID(id)!;
    public Timer? ProductionTimer => productionTimer;
    /// <summary>Seconds for one unit.</summary>
    public float ProductionSpeed => 0;
    public bool CanProduce => false;

    public int MaxCount => ResourceBinController.Instance.ResourceBins.InShop
        .Where(bin => bin.ResourceBin.resourceId == id)
        .Sum(bin => bin.ResourceBin.Stages.SelectMany(s => s.List).ElementAt(bin.Level).StorageCap);

    public void Put(int value)
    {
        if (value <= 0) return;
        var before = count;
        count = Math.Clamp(count + value, 0, MaxCount);
        ResourceController.Instance.ResourcesAdded(this, count - before);
        ResourceController.Instance.ResourceCountChange(this);
    }

    public void Take(int units)
    {
        count = Math.Max(0, count - units);
        ResourceController.Instance.ResourceCountChange(this);
    }

    public void Refill() { }
    public void StartProduction() { }
    public void Reinstance() { }
}
