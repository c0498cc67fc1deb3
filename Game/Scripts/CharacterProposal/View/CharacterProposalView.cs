namespace NSCharacterProposal.View;

using NSCharacterProposal.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model.Map;
using NSCounter;
using NSMap.View;
using NSMapCharacter.View;

/// <summary>A visitor's way to a place from which she sees the counter, and her sign that she has something to say.</summary>
public sealed class CharacterProposalView : View
{
    /// <summary>She keeps so many tiles away from the counter.</summary>
    const int Distance = 4;

    CharacterProposalInstance instance = null!;
    MapCharacterView walker = null!;
    ShopPath? path;
    bool walkStraightToCounter, isReady;

    void Bind(CharacterProposalInstance visitor)
    {
        (instance, walker) = (visitor, Require<MapCharacterView>());
        walker.CharacterName = instance.GetID();
        walker.OnDestroyAction += () => CharacterProposalController.Instance.Detach(this);
        CharacterProposalController.Instance.Attach(this);
        walker.CharacterBubble.SetupTapAction(() => CharacterProposalController.Instance.Propose(instance));
    }

    /// <summary>Walks in from the street.</summary>
    public void Setup(CharacterProposalInstance visitor, ShopPath shopPath)
    {
        Bind(visitor);
        path = shopPath;
        walker.CurrentAction = null;
        walker.Run(walker.MoveTo(path.PathToShop, Enter));
    }

    /// <summary>Is there already.</summary>
    public void Spawn(CharacterProposalInstance visitor)
    {
        Bind(visitor);
        if (Ring().PickRandom() is not { } tile)
        {
            walker.DestroyMapCharacter();
            return;
        }
        walker.SpawnToTile(tile);
        BecomeReady();
    }

    void Enter()
    {
        walker.CurrentAction = Enter;
        walker.Run(walker.MoveTo([path!.ShopEntrance], walkStraightToCounter ? GoToCounter : GoToRing));
    }

    void GoToRing()
    {
        walker.CurrentAction = GoToRing;
        var ring = Ring();
        if (ring.PickRandom() is not { } tile) walker.ExitShop();
        else walker.Run(walker.MoveTo(walker.FindPathToTile(tile) ?? [tile], BecomeReady));
    }

    /// <summary>The edge of a square around the counter; when nobody can stand there, anywhere.</summary>
    List<Tile> Ring()
    {
        var counter = CounterController.Instance.CounterHolder.TileGrid;
        var side = counter.Width + 2 * Distance;
        var inner = new TileGrid(side - 2, side - 2, counter.X - Distance + 1, counter.Y - Distance + 1);
        List<Tile> ring = [];
        foreach (var tile in new TileGrid(side, side, counter.X - Distance, counter.Y - Distance).Tiles)
            if (!inner.Contains(tile)) walker.AddFreeTile(ring, tile);
        return ring.Count > 0 ? ring : walker.GetRandomFreeTile() is { } any ? [any] : [];
    }

    void GoToCounter()
    {
        walker.CurrentAction = GoToCounter;
        var front = walker.GetFreeTilesInFrontOfMapObject(CounterController.Instance.CounterHolder).PickRandom();
        if (front != null && walker.FindPathToTile(front) is { } way) walker.Run(walker.MoveTo(way, BecomeReady));
        else PutNextToCounter();
    }

    void PutNextToCounter()
    {
        walker.StopRoutines();
        if (walker.SpawnNextToCounter()) BecomeReady();
        else walker.DestroyMapCharacter();
    }

    void BecomeReady()
    {
        isReady = true;
        walker.CurrentAction = () => walker.SpawnToFreeTile(null);
        walker.SetIdle();
        walker.CharacterBubble.SetupAlertIcon("alert_icon");
        walker.CharacterBubble.HideCoin();
        walker.CharacterBubble.ShowBuyButton();
        CharacterProposalController.Instance.ProposalReady(instance);
    }

    public void WalkToCounter()
    {
        if (path == null || isReady) PutNextToCounter();
        else walkStraightToCounter = true;
    }

    /// <summary>Without the way along the street.</summary>
    public void EnterShopAndWalkToCounter()
    {
        WalkToCounter();
        if (path == null || isReady) return;
        walker.StopRoutines();
        walker.SpawnToTile(path.ShopEntrance);
        Enter();
    }

    [ObserverMethod]
    void OnProposalCompleted(Proposal proposal)
    {
        if (proposal == instance.ProposalInstance) walker.ExitShop();
    }
}
