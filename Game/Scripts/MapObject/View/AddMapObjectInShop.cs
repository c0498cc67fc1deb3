/*
 * Holds one pending piece from the trial message until it is placed or dropped. Setup shows the
 * panel, the created object is set moving, and confirming asks the controller to buy or restore.
 * The panel closes only when the controller's answer arrives, so a failed payment leaves the piece
 * in hand.
 */
namespace NSMapObject.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSMapObject.Save;

/// <summary>A new piece, or one out of storage, looks for its place. Leaving without a word takes it away again.</summary>
public sealed class AddMapObjectInShop : UIView
{
    [Authored] SceneObject content, confirmText;
    [Authored] MapObjectHeading heading;
    [Authored] Button confirm;
    [Authored] CurrencyView price;
    MapObjectInstance? mapObjectInstance;
    /// <summary>
    /// Null for a piece out of storage; OnTapConfirm chooses between restoring and buying by it.
    /// </summary>
    Currency? currency;

    protected override void WhenCreated()
    {
        MapObjectController.Instance.Attach(this);
        UIController.Instance.Attach(this);
    }

    void Setup(MapObjectInstance instance, Currency? price)
    {
        // Removes an earlier pending piece before its reference is overwritten, or its object
        // would stay on the map.
        Drop();
        mapObjectInstance = instance;
        currency = price;
        heading.Setup(instance);
        // The piece starts on a tile that was found free; dragging then decides.
        confirm.Interactable = true;
        confirmText.SetActive(price is null);
        // What was stored can always be placed.
        this.price.SetupMissingColor(price ?? Gold.ValueOf(0));
        this.price.Object.SetActive(price is not null);
        content.SetActive(true);
    }

    [ObserverMethod] void OnTryBuyMapObject(MapObjectInstance instance, Currency price) => Setup(instance, price);
    [ObserverMethod] void OnTryRestoreMapObject(MapObjectInstance instance) => Setup(instance, null);

    [ObserverMethod]
    void OnMapObjectCreated(MapObjectInstance instance)
    {
        if (mapObjectInstance != null && instance == mapObjectInstance) MapObjectController.Instance.MoveMapObject(instance);
    }

    [ObserverMethod] void OnDragValidPosition(bool valid) => confirm.Interactable = valid;
    [ObserverMethod] void OnBuyMapObject(MapObjectInstance instance) => Placed(instance);
    [ObserverMethod] void OnRestoreMapObject(MapObjectInstance instance) => Placed(instance);

    void Placed(MapObjectInstance instance)
    {
        if (instance != mapObjectInstance) return;
        // Cleared before the main screen is shown, because OnShowMainScreen calls Drop, which
        // would remove the piece just placed.
        mapObjectInstance = null;
        UIController.Instance.ShowMainScreen();
    }

    /// <summary>
    /// Taking up another piece gives up the pending one.
    /// </summary>
    [ObserverMethod] void OnSelectAndMoveMapObject(MapObjectInstance instance) => OnShowMainScreen();

    [ObserverMethod]
    void OnShowMainScreen()
    {
        content.SetActive(false);
        Drop();
    }

    void Drop()
    {
        if (mapObjectInstance is not { } pending) return;
        mapObjectInstance = null;
        MapObjectController.Instance.RemoveMapObject(pending);
    }

    void OnTapCancel() => UIController.Instance.ShowMainScreen();

    void OnTapConfirm()
    {
        if (currency is null) MapObjectController.Instance.RestoreMapObject(mapObjectInstance!);
        else MapObjectController.Instance.BuyMapObject(mapObjectInstance!, currency);
    }

    void OnTapFlip() => MapObjectController.Instance.Flip(mapObjectInstance!);
}
