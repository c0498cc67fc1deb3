/*
 * Builds named shots of the shop's room, its expansions and the choice of floors and walls. In
 * opens the shop on a chosen profile, runs the shot's steps and adds one second. Expansions are
 * driven straight through ExpansionController, while designs are chosen by tapping through the
 * menus with OpenDesigns and then Try. Grow and OpenLargest bring the room to its full size, and
 * Grow can be called by other classes too.
 */
namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSCamera;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSExpansion;
using NSShopCustomization.View;

/// <summary>The shop as it grows, and how its floor and walls are chosen.</summary>
static class DressingShots
{
    /// <summary>
    /// The profile names the saved state to start from. Shots that need another beginning than
    /// "rich" pass "taught" or "late".
    /// </summary>
    static Shot In(string name, Action<HeadlessGame> steps, string profile = "rich") => new(name, game =>
    {
        game.OpenShop();
        steps(game);
        game.Run(1);
    }, profile);

    /// <summary>
    /// The near and far shots ask for orthographic sizes of 0 and 100. A smaller orthographic size
    /// shows less of the room, so 0 is the close view.
    /// </summary>
    public static readonly Shot[] All =
    [
        In("room-first", _ => { }, "taught"),
        In("room-near", _ => CameraDrag.Instance.SetOrthographicSize(0), "taught"),
        In("room-far", _ => CameraDrag.Instance.SetOrthographicSize(100), "taught"),
        In("room-largest", OpenLargest, "late"),
        In("room-largest-near", game =>
        {
            OpenLargest(game);
            // Set after OpenLargest, which closes the game and plays on, so a size chosen earlier
            // would belong to the session before.
            CameraDrag.Instance.SetOrthographicSize(0);
        }, "late"),
        In("room-largest-far", game =>
        {
            OpenLargest(game);
            CameraDrag.Instance.SetOrthographicSize(100);
        }, "late"),
        In("expansion-buy", game =>
        {
            game.Tap("BottomMenu/design");
            game.Tap("DesignMenu/expandButton");
        }),
        In("expansion-buy-left", game =>
        {
            // Claiming one expansion first moves the offer on to the next one. Its window gets
            // half a second to appear and is then closed, so that the menu can be tapped.
            ExpansionController.Instance.ClaimExpansion();
            game.Run(0.5);
            Shots.CloseAll(game);
            game.Tap("BottomMenu/design");
            game.Tap("DesignMenu/expandButton");
        }),
        In("expansion-site", game =>
        {
            // A price of zero starts the building without touching the player's gold. After 30
            // seconds, and one more from In, the site is still under way.
            ExpansionController.Instance.BuyExpansion(Gold.ValueOf(0));
            game.Run(30);
        }),
        In("expansion-site-left", game =>
        {
            ExpansionController.Instance.ClaimExpansion();
            game.Run(0.5);
            Shots.CloseAll(game);
            ExpansionController.Instance.BuyExpansion(Gold.ValueOf(0));
            // The second site is moved on by 20 minutes with Skip, where the first one is simply
            // run for 30 seconds.
            game.Skip(TimeSpan.FromMinutes(20));
        }),
        In("expansion-rush", game =>
        {
            ExpansionController.Instance.BuyExpansion(Gold.ValueOf(0));
            game.Run(30);
            game.Tap("ExpansionSign");
        }),
        In("expansion-ready", game =>
        {
            ExpansionController.Instance.BuyExpansion(Gold.ValueOf(0));
            // With the second from In this makes 122 seconds, against 31 for the unfinished site.
            game.Run(121);
        }),
        In("expansion-complete", game => ExpansionController.Instance.ClaimExpansion()),
        In("designs-floors", game => OpenDesigns(game)),
        In("designs-walls", game => OpenDesigns(game, walls: true)),
        In("designs-try-floor", game =>
        {
            // The floor is tried in a room that has grown once, so the claim and the closing of
            // its window come before the designs are opened.
            ExpansionController.Instance.ClaimExpansion();
            game.Run(0.5);
            Shots.CloseAll(game);
            OpenDesigns(game);
            Try(game, "Chequer");
        }),
        In("designs-try-wall", game =>
        {
            OpenDesigns(game, walls: true);
            Try(game, "Brick");
        }),
        In("designs-buy", game =>
        {
            OpenDesigns(game, walls: true);
            Try(game, "Brick");
            // The price button belongs to the edit view, so a design must be tried before it can
            // be tapped.
            game.Tap("ShopCustomizationEdit/price");
        }),
        In("designs-used", game =>
        {
            OpenDesigns(game);
            Try(game, "Planks");
            game.Tap("ShopCustomizationEdit/confirm");
        }),
    ];

    /// <summary>
    /// Shows the largest room as it looks when the game is started again, not as it is left by a
    /// row of claims. The shop must be opened anew after CloseAndPlayOn, and leftover windows are
    /// closed last.
    /// </summary>
    static void OpenLargest(HeadlessGame game)
    {
        Grow(game);
        game.CloseAndPlayOn();
        game.OpenShop();
        Shots.CloseAll(game);
    }

    static void OpenDesigns(HeadlessGame game, bool walls = false)
    {
        game.Tap("BottomMenu/design");
        game.Tap("DesignMenu/customize");
        if (walls) game.Tap("ShopCustomizationPanel/wallsTab");
        game.Run(0.3);
    }

    static void Try(HeadlessGame game, string design)
    {
        // Cards are found by the text they show, so the design's key is translated before
        // comparing. First throws when no card matches, which means that the right tab must be
        // open: "Brick" is looked for after walls: true, "Planks" without it.
        game.Tap(Scenes.All<CustomizationCard>().First(card => card.Object.Find("nameText")!.Require<Label>().Text == LocalizationRepository.GetText(design)).Object);
        game.Run(0.5);
    }

    /// <summary>
    /// Claims expansions until the holder reports the maximum; a room already at its largest is
    /// left as it is. Then the completion windows are dismissed with Escape, half a second apart,
    /// until their content is no longer shown, since several claims may leave several of them.
    /// </summary>
    public static void Grow(HeadlessGame game)
    {
        while (!ExpansionController.Instance.ExpansionHolder.IsMaxExpansion) ExpansionController.Instance.ClaimExpansion();
        while (game.IsShown("ExpansionComplete/content"))
        {
            game.Run(0.5);
            game.Press(Key.Escape);
        }
    }
}
