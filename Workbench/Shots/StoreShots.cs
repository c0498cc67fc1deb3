/*
 * Opens the shop, puts the player's purchases in order through the controllers, and then walks by
 * taps to the page that is wanted. Page, Bought and InWishes build the common kinds of picture;
 * the rest are written out in the list. Purchases come before the page is opened, and
 * Shots.CloseAll clears the windows they may bring, which would otherwise lie over the buttons to
 * be tapped. AwaitPictures comes last on most ways, so that no offer is caught without its image.
 */
namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSChainOffer.View;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSIAP;
using NSIAP.View;
using NSShardsExchange;
using NSShopPromotions;

/// <summary>The store, its offers on the main screen, and the pages that stand in the room of wishes.</summary>
static class StoreShots
{
    static Shot Page(string name, string button) => new("store-" + name, game =>
    {
        game.OpenShop();
        OpenPage(game, button);
    });

    /// <summary>
    /// The action runs while the main screen is still up, so the room of wishes opens on a state
    /// that is already changed. An action that does nothing gives the plain page.
    /// </summary>
    static Shot InWishes(string name, string page, Action before) => new("store-" + name, game =>
    {
        game.OpenShop();
        before();
        Shots.CloseAll(game);
        game.Tap("BottomMenu/gacha");
        game.Tap("GachaPanel/" + page);
        AwaitPictures(game);
    });

    /// <summary>
    /// An offer named several times is bought as often: "fair-sold-out" buys the crate three times
    /// and the basket once. An unknown id ends the steps with an error.
    /// </summary>
    static Shot Bought(string name, string button, params string[] offers) => new("store-" + name, game =>
    {
        game.OpenShop();
        foreach (var id in offers) IAPController.Instance.BuyOffer(OfferRepository.Instance.GetByID(id)!);
        Shots.CloseAll(game);
        OpenPage(game, button);
    });

    static void OpenPage(HeadlessGame game, string button)
    {
        game.Tap("StoreColumn/store");
        // "collection" is no path but a mark for the first active fair button, which is found by
        // its type. An empty name taps nothing and stays on the page the store opens with.
        if (button == "collection") game.Tap(Scenes.All<CollectionOffersButton>().First(fair => fair.Object.Active).Object);
        else if (button.Length > 0) game.Tap("StorePanel/" + button);
        AwaitPictures(game);
    }

    static void AwaitPictures(HeadlessGame game)
    {
        // Only active pictures count, and if there are none the wait is over at once. The run
        // after it leaves time for movement to end.
        game.Until(() => Scenes.All<RawImage>().Where(picture => picture.Object.Active).All(picture => picture.Texture != null), "a picture");
        game.Run(1.5);
    }

    public static readonly Shot[] All =
    [
        Page("today", ""), Page("week", "weeklyButton"), Page("month", "monthlyButton"),
        Page("limited", "timeLimitedOfferButton"), Page("for-you", "prerequisiteOfferButton"), Page("fair", "collection"),
        Page("patrons", "subscriptionButton"), Page("thank-you", "firstTimeOfferButton"), Page("dust", "shardDustExchangeButton"),
        Bought("today-bought", "", "Smith's Crate"), Bought("week-bought", "weeklyButton", "Road Supplies"),
        Bought("fair-sold-out", "collection", "Fair Crate_2035_05", "Fair Crate_2035_05", "Fair Crate_2035_05", "Fair Basket_2035_05"),
        Bought("patrons-active", "subscriptionButton", "Patron's Pass"), Bought("thank-you-ready", "firstTimeOfferButton", "Crystals 60"),
        new("store-dust-bought", game =>
        {
            game.OpenShop();
            // The dust has to be there before the exchange, which is paid from it.
            CurrenciesController.Instance.Put(ShardDust.ValueOf(40));
            ShardsExchangeController.Instance.BuyOffer(ShardDustOffersRepository.Instance.GetByID("Dust Elixir")!);
            Shots.CloseAll(game);
            OpenPage(game, "shardDustExchangeButton");
        }),
        new("store-info", game =>
        {
            game.OpenShop();
            OpenPage(game, "timeLimitedOfferButton");
            game.Tap(Scenes.All<TimeLimitedOfferCard>().First(card => card.Object.Active).Object.Find("infoButton")!);
            AwaitPictures(game);
        }),
        new("store-held", game =>
        {
            game.OpenShop();
            OpenPage(game, "");
            var at = HeadlessGame.PlaceOf(Scenes.All<CollectionOfferRewardView>().First(reward => reward.Object.Active).Object);
            Pointer.Move(at);
            // The pointer is not released, so the picture shows the reward while it is held.
            Pointer.Press(at);
            game.Run(1);
        }),
        new("store-buttons", game =>
        {
            game.OpenShop();
            game.Run(2);
        }),
        new("store-chain", game =>
        {
            game.OpenShop();
            game.Tap("StoreColumn/chain");
            game.Tap(Scenes.All<ChainOfferStepView>().First(step => step.Object.Active).Object.Find("actionButton")!);
            game.Run(1);
            game.Press(Key.Escape);
            game.Run(3);
        }),
        new("store-promotion", game =>
        {
            game.OpenShop();
            // These players have asked for silence.
            ShopPromotionsController.Instance.ShopPromotionsHolder.OnNewDayStarted();
            ShopPromotionsController.Instance.ShowPromotions();
            game.Run(0.5);
            AwaitPictures(game);
        }),
        InWishes("crystals", "crystalsPage", () => { }),
        InWishes("crystals-patron", "crystalsPage", () =>
        {
            // The subscription is started directly, without buying an offer. The loop then buys
            // the first-time offer of all five sizes, the number being the end of the id, as in
            // "First Crystals 60".
            IAPController.Instance.SubscriptionOfferHolder.StartSubscription(3600);
            foreach (var size in (int[])[60, 330, 700, 1500, 2400]) IAPController.Instance.BuyOffer(OfferRepository.Instance.GetByID($"First Crystals {size}")!);
        }),
        InWishes("daily-gifts", "monthlyPage", () => IAPController.Instance.BuyOffer(OfferRepository.Instance.GetByID("Month of Gifts")!)),
    ];
}
