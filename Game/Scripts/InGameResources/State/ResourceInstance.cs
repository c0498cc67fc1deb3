/*
 * Keeps the stored count of one resource and makes more of it over time. Take starts production if
 * no timer runs; when a timer ends, ProductionTimerEnded puts the units in and sets the next one,
 * until the bins are full. The row, the speed and the limit are looked up by id at each access;
 * only id, count and timer are saved.
 */
namespace NSResource.Save;

using NSBuilding;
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
    /// <summary>Its row is in the table.</summary>
    public bool IsKnown => ResourceRepository.Instance.GetByID(id) != null;
    public Resource Resource => ResourceRepository.Instance.GetByID(id)!;
    public Timer? ProductionTimer => productionTimer;
    /// <summary>Seconds for one unit.</summary>
    public float ProductionSpeed => BuildingController.Instance.Buildings.GetResourceProductionTime(id);
    public bool CanProduce => Count < MaxCount;

    /// <summary>
    /// Only bins of this resource that stand in the shop count; without one the limit is 0 and
    /// nothing is produced.
    /// </summary>
    public int MaxCount => ResourceBinController.Instance.ResourceBins.InShop.Where(bin => bin.ResourceBin.resourceId == id).Sum(bin => bin.StorageCap);

    public void Put(int value)
    {
        if (value <= 0) return;
        var before = count;
        // Added as long, so that a large value can't overflow int before it is clamped.
        count = (int)Math.Clamp((long)count + value, 0, MaxCount);
        // Tells what fitted, not what was offered: with 8 held and room for 10, putting 5 reports
        // 2.
        ResourceController.Instance.ResourcesAdded(this, count - before);
        ResourceController.Instance.ResourceCountChange(this);
    }

    public void Take(int units)
    {
        count = Math.Max(0, count - units);
        ResourceController.Instance.ResourceCountChange(this);
        StartProduction();
    }

    /// <summary>To the brim; then nothing more comes.</summary>
    public void Refill()
    {
        count = MaxCount;
        productionTimer?.Cancel();
        productionTimer = null;
    }

    // ---- production

    public void StartProduction()
    {
        // A timer that runs already keeps its progress.
        if (productionTimer == null) Reinstance();
    }

    public void Reinstance()
    {
        if (productionTimer is { Initialized: true }) productionTimer.Resume(SetupProductionTimer, ProductionTimerEnded);
        else SetupProductionTimer(ProductionSpeed);
    }

    void SetupProductionTimer(float seconds)
    {
        if (float.IsFinite(seconds)) SetupProductionTimer(TimeSpan.FromSeconds(seconds));
        else productionTimer = null;
    }

    void SetupProductionTimer(TimeSpan time)
    {
        // At the limit the timer stays null, which lets the next Take start a new one.
        productionTimer = CanProduce ? Timer.For(time) : null;
        productionTimer?.Task!.Then(ProductionTimerEnded);
    }

    /// <summary>One unit for the timer, and one for each further cycle since it ended: nobody may have been there.</summary>
    void ProductionTimerEnded()
    {
        var speed = ProductionSpeed;
        var elapsed = (TimerController.Instance.DateTimeNow - productionTimer!.ScheduledAt).TotalSeconds;
        // With 10 seconds a unit and 25 elapsed, cycles is 2: 3 units are put, and the next timer
        // gets 10 - (25 - 20) = 5 seconds. The cap leaves room for the + 1.
        var cycles = (int)Math.Min(elapsed / speed, int.MaxValue / 2);
        Put(cycles + 1);
        SetupProductionTimer((float)(speed - (elapsed - speed * cycles)));
    }
}
