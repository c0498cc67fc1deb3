namespace NSTutorial.Model;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSExpansion;
using NSMap;
using NSMapObject;
using NSMapObject.Save;
using NSTutorial.View;

/// <summary>A new piece for the shop: from the design button to its place. Without the gold or the room the player goes on until there is.</summary>
public abstract class BuyFurnitureStep<TNext> : TutorialStep where TNext : TutorialStep
{
    protected BuyFurnitureStep() => OnceInShop(() =>
    {
        if (IsOwned)
        {
            GoOn<TNext>();
            return;
        }
        Hear(MapObjectController.Instance);
        Lead(new Way(WayToPiece)
        {
            IsPlacing = () => IsInHand,
            Missing = () => !IsPossible || !CurrenciesController.Instance.CanTake(Price) ? "TutorialNeedsGold" : !HasRoom ? "TutorialNeedsRoom" : null,
        });
    });

    /// <summary>From the last press back to the first.</summary>
    protected abstract Place[] WayToPiece { get; }
    protected abstract bool IsOwned { get; }
    protected abstract Currency Price { get; }
    protected virtual bool IsPossible => true;

    static bool IsInHand => Tutorial.FindObject<TutorialAddMapObjectInShopConfirmButton>() != null;
    /// <summary>The piece in the player's hand has taken its room already.</summary>
    static bool HasRoom => ExpansionController.Instance.IsThereSpaceForNewFurniture || IsInHand;

    protected virtual void Afterwards() { }

    /// <summary>Behind the counter a new piece would hardly be seen.</summary>
    [ObserverMethod]
    protected void OnTryBuyMapObject(MapObjectInstance piece, Currency price)
    {
        if (MapController.Instance.GetOpenPlaceInCamera(piece.TileGrid) is { } open) piece.SetOriginTile(open);
    }

    [ObserverMethod]
    protected void OnBuyMapObject(MapObjectInstance piece)
    {
        if (!IsOwned) return;
        UIController.Instance.ShowMainScreen();
        Afterwards();
        GoOn<TNext>();
    }
}
