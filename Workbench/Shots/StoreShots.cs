namespace CopperKettle.Workbench;

using CopperKettle.Hosting;
using Hollix;
using NSIAP.View;

/// <summary>The store, its offers on the main screen, and the pages that stand in the room of wishes.</summary>
static class StoreShots
{
    static Shot Page(string name, string button) => new("store-" + name, game =>
    {
        Open(game);
        if (button.Length > 0) game.Tap("StorePanel/" + button);
        game.Until(() => Scenes.All<RawImage>().Where(picture => picture.Object.Active).All(picture => picture.Texture != null), "a picture");
        game.Run(1.5);
    });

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
    ];
}
