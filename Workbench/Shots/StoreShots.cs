namespace CopperKettle.Workbench;

using CopperKettle.Hosting;
using Hollix;
using NSChainOffer.View;
using NSIAP;
using NSIAP.View;
using NSShopPromotions;

/// <summary>The store, its offers on the main screen, and the pages that stand in the room of wishes.</summary>
static class StoreShots
{
    static Shot Page(string name, string button) => new("store-" + name, game =>
    {
        Open(game);
        if (button.Length > 0) game.Tap("StorePanel/" + button);
        AwaitPictures(game);
    });

    static Shot InWishes(string name, string page, Action before) => new("store-" + name, game =>
    {
        game.OpenShop(Shots.Language);
        before();
        game.Run(1);
        while (Keys.TopWindow != null)
        {
            game.Press(Key.Escape);
            game.Run(0.5);
        }
        game.Tap("BottomMenu/gacha");
        game.Tap("GachaPanel/" + page);
        AwaitPictures(game);
    });

    static void AwaitPictures(HeadlessGame game)
    {
        game.Until(() => Scenes.All<RawImage>().Where(picture => picture.Object.Active).All(picture => picture.Texture != null), "a picture");
        game.Run(1.5);
    }

    static void Open(HeadlessGame game)
    {
        game.OpenShop(Shots.Language);
        game.Tap("StoreColumn/store");
    }

    public static readonly Shot[] All =
    [
        Page("today", ""), Page("week", "weeklyButton"), Page("month", "monthlyButton"),
        Page("limited", "timeLimitedOfferButton"), Page("for-you", "prerequisiteOfferButton"), 
        new("store-fair", game =>
        {
            Open(game);
            game.Tap(Scenes.All<CollectionOffersButton>().First(fair => fair.Object.Active).Object);
            game.Run(1.5);
        }),
        Page("patrons", "subscriptionButton"), Page("thank-you", "firstTimeOfferButton"), Page("dust", "shardDustExchangeButton"),
        new("store-buttons", game =>
        {
            game.OpenShop(Shots.Language);
            game.Run(2);
        }),
        new("store-chain", game =>
        {
            game.OpenShop(Shots.Language);
            game.Tap("StoreColumn/chain");
            game.Tap(Scenes.All<ChainOfferStepView>().First(step => step.Object.Active).Object.Find("actionButton")!);
            game.Run(1);
            game.Press(Key.Escape);
            game.Run(3);
        }),
        new("store-promotion", game =>
        {
            game.OpenShop(Shots.Language);
            ShopPromotionsController.Instance.ShowPromotions();
            game.Press(Key.Escape);
            AwaitPictures(game);
        }),
        InWishes("crystals", "crystalsPage", () => { }),
        InWishes("crystals-patron", "crystalsPage", () =>
        {
            IAPController.Instance.SubscriptionOfferHolder.StartSubscription(3600);
            foreach (var size in (int[])[60, 330, 700, 1500, 2400]) IAPController.Instance.BuyOffer(OfferRepository.Instance.GetByID($"First Crystals {size}")!);
        }),
        InWishes("daily-gifts", "monthlyPage", () => IAPController.Instance.BuyOffer(OfferRepository.Instance.GetByID("Month of Gifts")!)),
    ];
}
