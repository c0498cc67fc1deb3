namespace NSTownOrder.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCounter;
using NSCraft.Save;
using NSInventory;
using NSMap;
using NSMapCharacter.View;
using NSTownOrder.Save;

/// <summary>Marlo strolls through the shop. With an order in his bag he says so, and once it is accepted he waits for it.</summary>
public sealed class MarloChibiView : View
{
    public const string Name = "Marlo";

    /// <summary>Seconds that he looks around between two walks.</summary>
    static readonly FloatRange waitTime = new(4, 14);

    MapCharacterView walker = null!;
    OrderSign sign = null!;

    static TownOrderInstance? Order => TownOrderController.Instance.TownOrderHolder.CurrentTownOrderInstance;
    MapCharacterBubble Bubble => walker.CharacterBubble;

    public void Setup(MapCharacterView walker)
    {
        this.walker = walker;
        walker.CharacterName = Name;
        walker.OnDestroyAction += Detach;
        sign = Templates.Create("OrderSign", Bubble.GetBuyButton().Object).Require<OrderSign>();
        Bubble.SetupTapAction(TownOrderController.Instance.OpenTownOrderPanel);
        Bubble.HideCoin();
        TownOrderController.Instance.Attach(this);
        InventoryController.Instance.Attach(this);
        if (PickTile() is { } tile) walker.SpawnToTile(tile);
        if (Order is { InProgress: true }) OnAcceptTownOrder();
        else if (Order is { } order) OnSendNewTownOrder(order);
        Stroll();
    }

    void Detach()
    {
        TownOrderController.Instance.Detach(this);
        InventoryController.Instance.Detach(this);
    }

    /// <summary>A story may have sent him out of sight; what he did there ended with it.</summary>
    protected override void WhenEnabled()
    {
        if (walker == null) return;
        walker.SetIdle();
        Stroll();
    }

    // ---- about the shop

    void Stroll()
    {
        walker.StopRoutines();
        walker.CurrentAction = () => walker.SpawnToFreeTile(Stroll);
        if (Order is { InProgress: true }) walker.SetIdle();
        else walker.Run(walker.WaitTime(waitTime.Random(), MoveToRandomTile));
    }

    void MoveToRandomTile()
    {
        walker.CurrentAction = null;
        if (PickTile() is { } tile && walker.FindPathToTile(tile) is { Count: > 0 } way) walker.Run(walker.MoveTo(way, Stroll));
        else Stroll();
    }

    /// <summary>Not around the counter: he would stand in those who wait there, and with an order for as long as that takes.</summary>
    Tile? PickTile()
    {
        var queue = CounterController.Instance.Queue;
        List<Tile> free = [];
        foreach (var tile in MapController.Instance.ShopTileMap.Tiles)
            if (!queue.Contains(tile)) walker.AddFreeTile(free, tile);
        return free.PickRandom() ?? walker.GetRandomFreeTile();
    }

    // ---- his order

    [ObserverMethod]
    void OnSendNewTownOrder(TownOrderInstance order)
    {
        Bubble.ShowBuyButton();
        Bubble.SetupAlertIcon("alert_icon");
        sign.Clear();
    }

    [ObserverMethod]
    void OnAcceptTownOrder()
    {
        Bubble.ShowBuyButton();
        sign.ShowTime(Order!.TimerOrder!);
        UpdateBubbleIcon();
        // On his way he walks on to its end.
        if (walker.CurrentAction != null) Stroll();
    }

    void UpdateBubbleIcon()
    {
        if (Order is not { InProgress: true } order) return;
        sign.ShowAmount(order.CanSendOrder ? 0 : order.CraftCount);
        if (order.CanSendOrder) Bubble.SetupAlertIcon("alert_icon");
        else Bubble.SetupCraftedItem(order.CraftedItem!);
    }

    [ObserverMethod] void OnPutCraftedItems(CraftedItem item, long amount) => UpdateBubbleIcon();
    [ObserverMethod] void OnTakeCraftedItems(CraftedItem item, long amount) => UpdateBubbleIcon();

    [ObserverMethod]
    void OnTownOrderEnded(TownOrderInstance order)
    {
        Bubble.HideAllBubbles();
        if (walker.CurrentAction != null) Stroll();
    }
}
