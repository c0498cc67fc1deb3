namespace NSExpansion;

using NSCamera;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSExpansion.Model;
using NSExpansion.Save;
using NSMap;
using NSMapObject;

/// <summary>The shop grows by numbered pieces of floor: paid in gold and built, or paid in crystals and there at once.</summary>
public sealed class ExpansionController : MonoController<ExpansionController>
{
    public ExpansionHolder ExpansionHolder => Profile.Instance.ProfileData!.ExpansionHolder;

    public bool IsThereSpaceForNewFurniture =>
        MapObjectFacade.MapObjectInstancesInShopThatOccupiedExpansionSpace.Count < ExpansionHolder.Expansion.capacity;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    public void ShowExpansionPanel() => NotifyAll("OnOpenExpansionPanel");
    public void CloseExpansionPanel() => NotifyAll("OnCloseExpansionPanel");

    /// <summary>One piece at a time: what is being built is paid for already.</summary>
    public bool IsNextForSale => ExpansionHolder is { IsMaxExpansion: false, Upgrading: false, UpgradeReady: false };

    public void BuyExpansion(Currency price)
    {
        if (!IsNextForSale || !CurrenciesController.Instance.Take(price)) return;
        ExpansionHolder.StartExpansionTimer();
        UIController.Instance.ShowMainScreen();
        CameraController.Instance.BringIntoView(ExpansionHolder.NextExpansion!.TileGrid);
    }

    public void BuyExpansionInstantly(Currency price)
    {
        if (!IsNextForSale || !CurrenciesController.Instance.Take(price)) return;
        UIController.Instance.ShowMainScreen();
        ClaimExpansion();
    }

    public bool RushExpansion(Crystal price)
    {
        if (ExpansionHolder.ExpansionTimer is not { } timer || !CurrenciesController.Instance.Take(price)) return false;
        timer.Complete();
        return true;
    }

    /// <summary>The next piece of floor is the player's now. It was paid for before.</summary>
    public void ClaimExpansion()
    {
        if (ExpansionHolder.IsMaxExpansion) return;
        ExpansionHolder.AddExpansion();
        MapController.Instance.AddShopTiles(ExpansionHolder.Expansion.TileGrid);
        NotifyAll("OnClaimExpansion");
        CreateExpansion();
        var newFloor = ExpansionHolder.Expansion.TileGrid;
        CameraController.Instance.BringIntoView(newFloor);
        Celebration.Instance.Show(MapController.Instance.GetWorldPosition(newFloor.Middle), "WallMoved", size: 1.8f);
    }

    public void StartExpansionTimer(Expansion next) => NotifyAll("OnStartExpansionTimer", next);
    public void ExpansionTimerCompleted() => NotifyAll("OnExpansionTimerCompleted");
    public void CreateExpansion() => NotifyAll("OnCreateExpansion", ExpansionHolder);

    [ObserverMethod] void OnInitializeControllers() => ExpansionHolder.Reinstance();
    [ObserverMethod] void OnGameStarted() => CreateExpansion();
}
