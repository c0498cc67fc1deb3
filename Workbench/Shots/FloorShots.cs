/*
 * Builds named shots of furniture as it is selected, moved, bought, stored and upgraded. In opens
 * the shop, puts in gold and crystals for what the steps may buy, and lets the view settle after
 * them. Selecting, moving and browsing go through taps and drags, while purchases, restores and
 * most upgrades call MapObjectController directly. Much of it works on one piece, the first rack
 * in the shop, which Rack looks up in the profile at each use.
 */
namespace CopperKettle.Workbench;

using System.Numerics;
using CopperKettle.Trying;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Model.Map;
using NSCopperKettle.Save;
using NSDecoration;
using NSDecoration.Save;
using NSMapObject;
using NSRack;
using NSRack.Save;

/// <summary>Furniture on the floor: chosen, in hand, new, upgraded.</summary>
static class FloorShots
{
    static Shot In(string name, Action<HeadlessGame> steps) => new(name, game =>
    {
        game.OpenShop();
        CurrenciesController.Instance.Put(Gold.ValueOf(12000));
        CurrenciesController.Instance.Put(Crystal.ValueOf(300));
        game.Run(0.5);
        steps(game);
        game.Run(0.6);
    });

    /// <summary>
    /// The first rack now standing in the shop. After it has been stored, this no longer means the
    /// same rack, so keep a reference if you need it later.
    /// </summary>
    static RackInstance Rack => Profile.Instance.ProfileData!.Racks.InShop[0];
    /// <summary>
    /// The object in the scene is found by the piece's prefab id.
    /// </summary>
    static void TapPiece(HeadlessGame game, NSMapObject.Save.MapObjectInstance piece) => game.Tap(piece.PrefabId);

    /// <summary>
    /// Selects the rack, takes it in hand with the edit button and drags it by the given distance
    /// on the screen. The place is read after the short wait, so that the drag begins where the
    /// rack then stands.
    /// </summary>
    static void Move(HeadlessGame game, Vector2 by)
    {
        TapPiece(game, Rack);
        game.Tap("MapObjectSelect/edit");
        game.Run(0.3);
        var from = HeadlessGame.PlaceOf(game.Object(Rack.PrefabId));
        game.Drag(from, from + by);
    }

    static void OpenCatalogue(HeadlessGame game, string? tab)
    {
        // Puts a lamp and a rack among the stored pieces, so the catalogue has something to show
        // besides its offers. This must come before the panel opens. A null tab keeps the one it
        // opens with.
        Profile.Instance.ProfileData!.Decorations.AddToOutOfShop(new DecorationInstance(DecorationRepository.Instance.GetByID("Floor Lamp")!, new Tile(0, 0)));
        MapObjectController.Instance.Store(Rack);
        game.Tap("DesignMenu/furniture");
        if (tab != null) game.Tap($"FurniturePanel/{tab}");
    }

    public static readonly Shot[] All =
    [
        In("shop", _ => { }),
        In("shop-selected", game => TapPiece(game, Rack)),
        In("shop-bin-selected", game => TapPiece(game, Profile.Instance.ProfileData!.ResourceBins.InShop[0])),
        In("shop-move", game => Move(game, new Vector2(120, 60))),
        In("shop-move-blocked", game => Move(game, new Vector2(-190, 95))),
        In("shop-buy", _ =>
        {
            UIController.Instance.OpenDesignMenu();
            // The new rack costs 450 of the 12000 gold put in by In, so the purchase can go on to
            // placing the piece.
            MapObjectController.Instance.CheckForSpaceAndTryBuyMapObject(
                new RackInstance(RackRepository.Instance.GetByID("Robe Rack")!, new Tile(0, 0)), Gold.ValueOf(450));
        }),
        In("shop-place-stored", _ =>
        {
            var lamp = new DecorationInstance(DecorationRepository.Instance.GetByID("Floor Lamp")!, new Tile(0, 0));
            // The lamp must be among the stored pieces before it can be restored, and the same
            // instance is used for both.
            Profile.Instance.ProfileData!.Decorations.AddToOutOfShop(lamp);
            UIController.Instance.OpenDesignMenu();
            MapObjectController.Instance.TryRestoreMapObject(lamp);
        }),
        In("furniture-racks", game => OpenCatalogue(game, null)),
        In("furniture-bins", game => OpenCatalogue(game, "binsTab")),
        In("furniture-decorations", game => OpenCatalogue(game, "decorationsTab")),
        In("upgrade", game =>
        {
            TapPiece(game, Rack);
            game.Tap("MapObjectSelect/upgrade");
        }),
        In("upgrade-celebrated", _ =>
        {
            // Two upgrades in a row, seen 0.6 seconds later while they are being celebrated. The
            // last shot does the same and waits a second longer.
            for (var i = 0; i < 2; i++) MapObjectController.Instance.InstantUpgrade(Rack);
        }),
        In("upgrade-bin", _ => MapObjectController.Instance.OpenUpgradeWindow(Profile.Instance.ProfileData!.ResourceBins.InShop[0])),
        In("upgrade-later", _ =>
        {
            // Four levels are added to the rack itself, without a celebration, so that the window
            // shows a later upgrade.
            for (var i = 0; i < 4; i++) Rack.LevelUp();
            MapObjectController.Instance.OpenUpgradeWindow(Rack);
        }),
        In("upgrade-running", game =>
        {
            MapObjectController.Instance.StartUpgrade(Rack);
            // Upgrading takes time: here it is seen at 21.6 seconds, still running, and in the
            // next shot at 61.6 seconds, when it is ready.
            game.Run(21);
        }),
        In("upgrade-ready", game =>
        {
            MapObjectController.Instance.StartUpgrade(Rack);
            game.Run(61);
        }),
        In("upgraded", game =>
        {
            for (var i = 0; i < 2; i++) MapObjectController.Instance.InstantUpgrade(Rack);
            game.Run(1);
        }),
    ];
}
