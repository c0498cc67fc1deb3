namespace NSTownOrder.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>What the town has ordered.</summary>
public sealed class TownOrderHolder : IObserver
{
    [Saved] int dailyOrdersCount, completedOrders;
    [Saved] bool tutorialCompleted;
    [Saved] List<TownOrderInstance> townOrderInstances = [];
    [Saved] Timer? nextOrderTimer;
    /// <summary>Towns whose board the player hasn't looked at yet.</summary>
    [Saved] List<string> unseenTownOrders = [];

    /// <summary>The one that Marlo brings or waits for.</summary>
    public TownOrderInstance? CurrentTownOrderInstance => null;
    public List<TownOrderInstance> TownOrderInstances => [.. townOrderInstances];
    public Timer? NextOrderTimer => nextOrderTimer;
    public List<string> UnseenTownOrders => [.. unseenTownOrders];
    public int DailyOrdersCount => dailyOrdersCount;
    public int CompletedOrders => completedOrders;
    public bool IsTutorialCompleted => tutorialCompleted;
    public bool CanClaimCrystals => false;

    public void SendNewTownOrder() { }
    public void TownOrderEnded() { }
    public void TownOrderCompleted() { }
    public void SeeTownOrders() => unseenTownOrders.Clear();
    public void TutorialCompleted() => tutorialCompleted = true;
    public void Reinstance() { }
}
