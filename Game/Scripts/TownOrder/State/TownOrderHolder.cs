namespace NSTownOrder.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Model;
using NSDaily;
using NSTownOrder.Model;

/// <summary>Who in the town orders from the shop, and whose order is open.</summary>
public sealed class TownOrderHolder : IObserver
{
    [Saved] int dailyOrdersCount, completedOrders;
    [Saved] bool tutorialCompleted;
    [Saved] List<TownOrderInstance> townOrderInstances = [];
    [Saved] Timer? nextOrderTimer;
    /// <summary>Those the player hasn't looked at yet.</summary>
    [Saved] List<string> unseenTownOrders = [];

    static TownOrderSystem Rules => TownOrderSystemRepository.Instance.TownOrderSystem;

    /// <summary>The one that Marlo brings or waits for.</summary>
    public TownOrderInstance? CurrentTownOrderInstance { get; private set; }
    /// <summary>One whose row is gone from the table is kept for the day it returns.</summary>
    public List<TownOrderInstance> TownOrderInstances => townOrderInstances.FindAll(order => order.IsKnown);
    public List<string> UnseenTownOrders => [.. unseenTownOrders];
    public int DailyOrdersCount => dailyOrdersCount;
    public int CompletedOrders => completedOrders;
    public bool IsTutorialCompleted => tutorialCompleted;
    public bool CanClaimCrystals => completedOrders >= Rules.CompletedOrdersToReward;

    public void SeeTownOrders() => unseenTownOrders.Clear();
    public void TutorialCompleted() => tutorialCompleted = true;
    public void PayCrystals() => completedOrders -= Rules.CompletedOrdersToReward;

    public void TownOrderCompleted()
    {
        dailyOrdersCount++;
        completedOrders++;
    }

    // ---- one after the other

    public void SendNewTownOrder()
    {
        if (CurrentTownOrderInstance != null || nextOrderTimer is { Initialized: true } || dailyOrdersCount >= Rules.MaxDailyOrders) return;
        if (TownOrderInstances.PickRandom(order => order.IsAvailable && order.HasWish) is not { } next)
        {
            TownOrderEnded();
            return;
        }
        next.SetupNewOrder();
        CurrentTownOrderInstance = next;
        TownOrderController.Instance.SendNewTownOrder(next);
    }

    public void TownOrderEnded()
    {
        CurrentTownOrderInstance = null;
        SetupTimer(TimeSpan.FromSeconds(Rules.TimeBetweenOrders));
    }

    void SetupTimer(TimeSpan time)
    {
        nextOrderTimer?.Cancel();
        nextOrderTimer = Timer.For(time);
        nextOrderTimer.Task!.Then(TimerCompleted);
    }

    void TimerCompleted()
    {
        nextOrderTimer = null;
        SendNewTownOrder();
    }

    public void Reinstance()
    {
        CraftController.Instance.Attach(this);
        DailyController.Instance.Attach(this);
        TryUnlockTownOrderInstances();
        CurrentTownOrderInstance = TownOrderInstances.Find(order => order.Active);
        foreach (var order in TownOrderInstances) order.Reinstance();
        if (nextOrderTimer is { Initialized: true }) nextOrderTimer.Resume(SetupTimer, TimerCompleted);
        else TimerCompleted();
    }

    // ---- who orders

    internal static IEnumerable<Blueprint> Researched => CraftController.Instance.Craft.Blueprints.Select(holder => holder.Blueprint).OfType<Blueprint>();

    /// <summary>Whoever likes only what the player can craft.</summary>
    void TryUnlockTownOrderInstances()
    {
        var types = Researched.Select(row => row.Type).ToHashSet();
        foreach (var row in TownOrderRepository.Instance.GetAll())
        {
            if (townOrderInstances.Exists(order => order.GetID() == row.GetID()) || !row.ItemTypes.TrueForAll(types.Contains)) continue;
            var order = new TownOrderInstance(row);
            townOrderInstances.Add(order);
            unseenTownOrders.Add(row.GetID());
            TownOrderController.Instance.UnlockedTownOrder(order);
        }
    }

    [ObserverMethod] void OnBlueprintResearched(Blueprint blueprint) => TryUnlockTownOrderInstances();

    [ObserverMethod]
    void OnNewDayStarted()
    {
        dailyOrdersCount = 0;
        SendNewTownOrder();
    }
}
