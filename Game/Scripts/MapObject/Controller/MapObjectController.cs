/*
 * Passes furniture requests on as named messages to attached observers, after checking room, place
 * and price. Buying and restoring take two steps: the Try methods find a tile and have the object
 * created on trial, and BuyMapObject or RestoreMapObject settles it. An upgrade's state lies in
 * the profile's single MapObjectUpgradeHolder: StartUpgrade fills it, its timer reports back
 * through UpgradeReady, and TryClaimUpgrade empties it. Claimed and instant upgrades both end in
 * NotifyUpgraded, where FurnitureController raises the level.
 */
namespace NSMapObject;

using System.Numerics;
using NSCamera;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSExpansion;
using NSMap;
using NSMapObject.Save;

/// <summary>
/// The hub through which furniture enters the shop, moves, turns, grows and goes into storage. It checks the rules and tells;
/// each kind's controller keeps its own pieces.
/// </summary>
public sealed class MapObjectController : MonoController<MapObjectController>
{
    /// <summary>
    /// Filled by each FurnitureController as it is created. MapObjectFacade searches the kinds in
    /// this order.
    /// </summary>
    readonly List<IFurnitureKind> kinds = [];

    public IReadOnlyList<IFurnitureKind> Kinds => kinds;
    public void Add(IFurnitureKind kind) => kinds.Add(kind);

    public MapObjectUpgradeHolder MapObjectUpgradeHolder => Profile.Instance.ProfileData!.MapObjectUpgradeHolder;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    static void Refuse(string key) => InfoText.Instance.RefuseLocalized(key);

    /// <summary>Most of the floor may still be empty: the number tells why.</summary>
    static void RefuseMore() =>
        InfoText.Instance.Refuse(LocalizationRepository.GetText("ExpandShop", $"{ExpansionController.Instance.ExpansionHolder.Expansion.capacity}"));

    // ---- on the map

    public void CreateMapObject(MapObjectInstance instance) => NotifyAll("OnCreateMapObject", instance);
    /// <summary>
    /// AddMapObjectInShop waits for this before it starts moving its pending piece.
    /// </summary>
    public void MapObjectCreated(MapObjectInstance instance) => NotifyAll("OnMapObjectCreated", instance);
    public void RemoveMapObject(MapObjectInstance instance) => NotifyAll("OnRemoveMapObject", instance);
    public void Popup(MapObjectInstance instance) => NotifyAll("OnPopup", instance);

    // ---- buying and taking out of storage

    public void CheckForSpaceAndTryBuyMapObject(MapObjectInstance instance, Currency price)
    {
        // Room is counted only here: TryBuyMapObject looks for a free tile but does not ask
        // whether the shop may hold another piece.
        if (ExpansionController.Instance.IsThereSpaceForNewFurniture) TryBuyMapObject(instance, price);
        else RefuseMore();
    }

    public void TryBuyMapObject(MapObjectInstance instance, Currency price)
    {
        if (!FindPlace(instance)) return;
        // Must precede CreateMapObject: AddMapObjectInShop notes the pending piece on this message
        // and recognises it by that when the object is reported created.
        NotifyAll("OnTryBuyMapObject", instance, price);
        CreateMapObject(instance);
    }

    public void BuyMapObject(MapObjectInstance instance, Currency price)
    {
        // When the price cannot be taken no message goes out, so the piece stays pending and can
        // still be cancelled.
        if (CurrenciesController.Instance.Take(price)) NotifyAll("OnBuyMapObject", instance);
    }

    public void TryRestoreMapObject(MapObjectInstance instance)
    {
        // A piece whose TakesRoom is false skips the count, but still needs a free tile below.
        if (instance.TakesRoom && !ExpansionController.Instance.IsThereSpaceForNewFurniture)
        {
            RefuseMore();
            return;
        }
        if (!FindPlace(instance)) return;
        // Reads the tile that FindPlace has just written, so it cannot move above that call.
        CameraController.Instance.FocusToScreen(instance.OriginTile);
        NotifyAll("OnTryRestoreMapObject", instance);
        CreateMapObject(instance);
    }

    public void RestoreMapObject(MapObjectInstance instance) => NotifyAll("OnRestoreMapObject", instance);

    /// <summary>
    /// On success the piece already carries its new origin tile; on failure the player has been
    /// told and the tile is unchanged.
    /// </summary>
    bool FindPlace(MapObjectInstance instance)
    {
        // Where a piece in hand came from looks free, but it may return there.
        FinishEdit();
        if (MapController.Instance.GetFirstFreeInCamera(instance.TileGrid) is not { } tile)
        {
            Refuse("ShopFull");
            return false;
        }
        instance.SetOriginTile(tile);
        return true;
    }

    // ---- selecting and moving

    public void SelectMapObject(MapObjectInstance instance) => NotifyAll("OnSelectMapObject", instance);

    public void SelectAndMoveMapObject(MapObjectInstance instance)
    {
        // The earlier piece has to be down before another is taken up.
        FinishEdit();
        NotifyAll("OnSelectAndMoveMapObject", instance);
    }

    /// <summary>Whatever is being moved is put down where it fits.</summary>
    void FinishEdit() => NotifyAll("OnMapObjectFinishEdit");

    public void MoveMapObject(MapObjectInstance instance) => NotifyAll("OnMoveMapObject", instance);
    public void OpenEditWindow(MapObjectInstance instance) => NotifyAll("OnOpenEditWindow", instance);

    /// <summary>Only in hand: where a piece stands there may be no room for turning.</summary>
    public void Flip(MapObjectInstance instance)
    {
        if (!MapController.Instance.IsLifted(instance)) return;
        // Turning swaps width and height at the same origin tile: 1 by 3 becomes 3 by 1. It comes
        // before the message so that observers read the new footprint.
        instance.Flip();
        NotifyAll("OnMapObjectFlipped", instance);
    }

    public void DragValidPosition(bool valid) => NotifyAll("OnDragValidPosition", valid);
    public void MapObjectEditConfirm(MapObjectInstance instance) => NotifyAll("OnMapObjectEditConfirm", instance);
    public void MapObjectEditCancel(MapObjectInstance instance) => NotifyAll("OnMapObjectEditCancel", instance);
    public void MapObjectChangedPosition(MapObjectInstance instance) => NotifyAll("OnMapObjectChangedPosition", instance);

    // ---- into storage

    public void Store(MapObjectInstance instance)
    {
        if (WhyNotStored(instance) is { } reason)
        {
            Refuse(reason);
            return;
        }
        SoundController.Instance.PlaySound("FurnitureDrag");
        // On this message the kind's controller moves the piece out of the shop in its holder; its
        // object on the map is dealt with afterwards.
        NotifyAll("OnMapObjectStored", instance);
        RemoveMapObject(instance);
    }

    string? WhyNotStored(MapObjectInstance instance)
    {
        var holder = MapObjectUpgradeHolder;
        // A piece with an upgrade must stay in the shop, because PieceOf looks only there: once
        // stored, its rush window could not open while the holder was still occupied.
        if (holder.IsUpgrading(instance.GetID()) || holder.IsUpgradeReady(instance.GetID())) return "FurnitureStore";
        return instance.WhyNotStored;
    }

    // ---- upgrades

    public void OpenUpgradeWindow(MapObjectLevelInstance instance) => NotifyAll("OnOpenUpgradeWindow", instance);
    /// <summary>
    /// Called by the holder when its timer has run out, with its ready flag already set.
    /// </summary>
    public void UpgradeReady(MapObjectUpgradeHolder holder) => NotifyAll("OnUpgradeReady", holder);
    public void ForceCompleteUpgrade() => NotifyAll("OnForceCompleteUpgrade", MapObjectUpgradeHolder);

    /// <summary>
    /// Call once for each level gained, after payment or claim: every FurnitureController that owns
    /// the piece's type answers with LevelUp and has the object created anew.
    /// </summary>
    public void NotifyUpgraded(MapObjectLevelInstance instance)
    {
        NotifyAll("OnMapObjectUpgraded", instance);
        // Comes after the message, so the middle is that of the new level's footprint.
        Celebration.Instance.Show(MapController.Instance.GetWorldPosition(instance.TileGrid.Middle), "UpgradeFinished");
    }

    public void ShowNotSpaceMessage() => Refuse("Not enough space to upgrade.");

    public void StartUpgrade(MapObjectLevelInstance instance)
    {
        var holder = MapObjectUpgradeHolder;
        // A finished upgrade still occupies the holder until it is claimed, so the player is asked
        // to complete it and no gold is taken.
        if (holder.UpgradeReady)
        {
            UIController.Instance.OpenYesNoWindow(LocalizationRepository.GetText("Furniture Upgrade"),
                LocalizationRepository.GetText("CompleteUpgrade", NameOf(holder)), ForceCompleteUpgrade,
                new Topic(PieceOf(holder)?.PrefabId ?? "", () => holder.UpgradeReady));
            return;
        }
        // The window is about the running upgrade, which may belong to another piece than the one
        // asked for.
        if (holder.Upgrading)
        {
            OpenRushWindow();
            NotifyAll("OnUpgradeInProgress", holder);
            return;
        }
        // Paid only when the holder is free, and before it is filled: without enough gold nothing
        // has changed.
        if (!CurrenciesController.Instance.Take(instance.LevelUpGoldCost)) return;
        // Starts the clock only. The level stays as it is until the claim.
        holder.StartUpgrade(instance.GetID(), instance.MapObjectId, instance.UpgradeTime);
        SoundController.Instance.PlaySound("UpgradeBegun");
        NotifyAll("OnStartUpgrade", holder);
        UIController.Instance.ShowMainScreen();
    }

    /// <summary>
    /// Null when the piece is not in the shop. Before the first upgrade the id is null too, and
    /// matches no piece.
    /// </summary>
    static MapObjectInstance? PieceOf(MapObjectUpgradeHolder holder) => MapObjectFacade.GetMapObjectInstanceInShop(holder.MapObjectInstanceId!);
    static string NameOf(MapObjectUpgradeHolder holder) => LocalizationRepository.GetText(holder.MapObjectId!);

    /// <summary>For the upgrade that runs, whichever piece's it is.</summary>
    public void OpenRushWindow()
    {
        var holder = MapObjectUpgradeHolder;
        if (PieceOf(holder) is not { } piece) return;
        UIController.Instance.OpenRushWindow(NameOf(holder), piece.PrefabId, holder.UpgradeTimer!, holder.UpgradeTime, FinishUpgradeWithCrystals);
    }

    public bool FinishUpgradeWithCrystals(Crystal crystals)
    {
        // The timer is checked before payment: if the upgrade ran out while the window was open,
        // the holder has cleared it and no crystals are taken.
        if (MapObjectUpgradeHolder.UpgradeTimer is not { } timer || !CurrenciesController.Instance.Take(crystals, this)) return false;
        // Ends the waiting, not the upgrade: the level rises in TryClaimUpgrade.
        timer.Complete();
        return true;
    }

    /// <param name="worldPosition">Where the piece stands on the map.</param>
    public void TryClaimUpgrade(Vector3 worldPosition, MapObjectLevelInstance instance)
    {
        // Also stops a second claim, since Claim clears the flag this reads.
        if (!MapObjectUpgradeHolder.IsUpgradeReady(instance.GetID())) return;
        var origin = MapController.Instance.GetMapTile(worldPosition);
        if (MapController.Instance.IsAnyLifted)
        {
            // A piece in the air covers nothing: it comes down first, and then only its own place counts.
            UIController.Instance.ShowMainScreen();
            origin = instance.OriginTile;
        }
        // Compares both footprints at one origin, before the level rises. If the larger one does
        // not fit, the upgrade stays ready and can be claimed later.
        if (!MapController.Instance.CanChangeTileGrid(instance.TileGrid.MoveTo(origin), instance.NextLevelTileGrid.MoveTo(origin)))
        {
            ShowNotSpaceMessage();
            return;
        }
        // Written before NotifyUpgraded, because the new object and the celebration take their
        // place from it.
        instance.SetOriginTile(origin);
        MapObjectUpgradeHolder.Claim();
        UIController.Instance.ShowMainScreen();
        NotifyUpgraded(instance);
    }

    /// <summary>For crystals. A piece whose own upgrade runs is rushed instead, or it would rise twice.</summary>
    public void InstantUpgrade(MapObjectLevelInstance instance)
    {
        if (MapObjectUpgradeHolder.IsUpgrading(instance.GetID()))
        {
            OpenRushWindow();
            return;
        }
        // This upgrade was already paid for when it started, so it is completed without crystals.
        if (MapObjectUpgradeHolder.IsUpgradeReady(instance.GetID()))
        {
            ForceCompleteUpgrade();
            return;
        }
        // Puts a lifted piece down first, so that the check below uses the tile where it really
        // stands.
        FinishEdit();
        if (!MapController.Instance.CanChangeTileGrid(instance.TileGrid, instance.NextLevelTileGrid))
        {
            ShowNotSpaceMessage();
            return;
        }
        // Comes after the check for space, so a refusal costs nothing.
        if (!CurrenciesController.Instance.Take(instance.LevelUpCrystalCost, instance)) return;
        UIController.Instance.ShowMainScreen();
        // The holder is left alone: an upgrade of another piece runs on.
        NotifyUpgraded(instance);
    }

    /// <summary>
    /// Drops upgrades of missing pieces before Reinstance, so that their timers are not resumed.
    /// The dropped upgrade still counts: a saved level of 4 becomes 5 and shows when the row is
    /// back.
    /// </summary>
    [ObserverMethod]
    void OnInitializeControllers()
    {
        foreach (var piece in kinds.SelectMany(kind => kind.MissingPieces))
        {
            Log.Warning($"[Furniture] '{piece.MapObjectId}' is in no table: it is kept until its row is back.");
            // Nobody could claim its upgrade, and no other could begin.
            if (piece is MapObjectLevelInstance levelled && MapObjectUpgradeHolder.Drop(piece.GetID())) levelled.LevelUp();
        }
        // Resumes a saved timer; without one it does nothing, and a ready upgrade simply goes on
        // waiting for its claim.
        MapObjectUpgradeHolder.Reinstance();
    }
}
