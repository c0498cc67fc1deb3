/*
 * Runs the panel for the piece in hand and passes its buttons on to MapObjectController. Two
 * messages, a piece taken up to be moved and the edit window opening, lead to Setup, which keeps
 * the piece and shows the content. While it is dragged, the map's verdict on each place switches
 * the confirm button. Both cancel and confirm end in ShowMainScreen, and the handler for that
 * screen cancels the edit, forgets the piece and hides the content.
 */
namespace NSMapObject.View;

using NSCopperKettle.Base;
using NSMapObject.Save;

/// <summary>The piece in hand: turn it, put it down, put it away.</summary>
public sealed class MapObjectEdit : UIView
{
    [Authored] SceneObject content;
    [Authored] MapObjectHeading heading;
    [Authored] MapObjectUpgradeButton upgrade;
    [Authored] Button confirm;
    [Authored] SceneObject loss;
    [Authored] Image lossImage;
    [Authored] Label lossText;
    MapObjectInstance? mapObjectInstance;
    long shownLoss;

    protected override void WhenCreated()
    {
        MapObjectController.Instance.Attach(this);
        UIController.Instance.Attach(this);
    }

    void Setup(MapObjectInstance instance)
    {
        mapObjectInstance = instance;
        heading.Setup(instance);
        upgrade.Setup(instance);
        confirm.Interactable = true;
        ShowLoss();
        content.SetActive(true);
    }

    void ShowLoss()
    {
        // The amount is kept in shownLoss so that EachFrame can tell when the text is out of date.
        // At 0 the block is hidden and its sprite isn't loaded.
        var (sprite, amount) = mapObjectInstance!.Loss;
        shownLoss = amount;
        loss.SetActive(amount > 0);
        if (amount > 0) lossImage.LoadSprite(sprite);
        lossText.SetLocalize("PuttingAwayCosts", $"{amount}");
    }

    /// <summary>A bin goes on filling while the player thinks.</summary>
    protected override void EachFrame()
    {
        // The content is tested first because OnShowMainScreen clears the piece and hides the
        // content together, so there may be no piece to ask.
        if (content.ActiveSelf && mapObjectInstance!.Loss.Amount != shownLoss) ShowLoss();
    }

    [ObserverMethod] void OnSelectAndMoveMapObject(MapObjectInstance instance) => Setup(instance);
    [ObserverMethod] void OnOpenEditWindow(MapObjectInstance instance) => Setup(instance);
    [ObserverMethod] void OnDragValidPosition(bool valid) => confirm.Interactable = valid;
    [ObserverMethod] void OnOpenDesignMenu() => content.SetActive(false);

    [ObserverMethod]
    void OnShowMainScreen()
    {
        // The main screen can also come up with nothing in hand. After a confirm this still sends
        // a cancel, which MapObjectView.FinishEdit ignores because the piece is already down.
        if (mapObjectInstance == null) return;
        MapObjectController.Instance.MapObjectEditCancel(mapObjectInstance);
        mapObjectInstance = null;
        content.SetActive(false);
    }

    void OnTapCancel() => UIController.Instance.ShowMainScreen();

    void OnTapConfirm()
    {
        // Confirm goes first: showing the main screen clears mapObjectInstance.
        MapObjectController.Instance.MapObjectEditConfirm(mapObjectInstance!);
        UIController.Instance.ShowMainScreen();
    }

    void OnTapStore() => MapObjectController.Instance.Store(mapObjectInstance!);
    void OnTapFlip() => MapObjectController.Instance.Flip(mapObjectInstance!);
}
