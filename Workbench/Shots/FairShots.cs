/*
 * Builds named shots of three fairs: lanterns, pies and the wheel. Lanterns, Pies and Wheel each
 * open the shop, put in the fair's currency, open its panel and run the shot's steps, with waits
 * between so that views can appear. Pick taps one of the balls on show, which both lanterns and
 * pies use. For pies the outcome is prepared first: BakeTo brings the run to a step, then Burn or
 * BakeWell changes the coming reward until it is the wanted kind, and only then is a ball tapped.
 */
namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSCardFlipEvent;
using NSCardFlipEvent.Model;
using NSCardFlipEvent.Save;
using NSCardFlipEvent.View;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSWheelRollEvent;
using NSWheelRollEvent.Model;
using NSWheelRollEvent.View;

/// <summary>The weekly fairs: lanterns on Mondays, pies on Wednesdays, the wheel on Fridays.</summary>
static class FairShots
{
    /// <summary>
    /// Counted from HeadlessGame.Today, so the two names hold as long as that day is a Wednesday.
    /// Pies passes no date of its own.
    /// </summary>
    static readonly DateTime monday = HeadlessGame.Today.AddDays(-2), friday = HeadlessGame.Today.AddDays(2);

    static Shot Lanterns(string name, Action<HeadlessGame> steps) => new("lantern" + name, game =>
    {
        game.OpenShop();
        // The currency goes in before the panel opens, so that the panel has something to spend
        // from the start.
        CurrenciesController.Instance.Put(new Currency(65, CardFlipEvent.CurrencyId));
        game.Run(2);
        CardFlipEventController.Instance.OpenCardFlipEventPanel();
        game.Run(1);
        steps(game);
        game.Run(0.6);
    }, Date: monday);

    /// <summary>Until the pictures of the offers are there.</summary>
    static void LookAround(HeadlessGame game, string store)
    {
        game.Tap(store);
        // The wait ends when no active picture lacks its texture, so the store is not shown with
        // blanks.
        game.Until(() => Scenes.All<RawImage>().Where(picture => picture.Object.Active && picture.Object.Name == "picture").All(picture => picture.Texture != null));
    }

    /// <summary>
    /// ball counts from 0 among the views active at that moment, and ElementAt throws when there
    /// are too few. The default of 3 seconds lets a pick play out; shorter times stop partway
    /// through it.
    /// </summary>
    static void Pick(HeadlessGame game, int ball, double seconds = 3)
    {
        game.Tap(Scenes.All<BallView>().Where(view => view.Object.Active).ElementAt(ball).Object);
        game.Run(seconds);
    }

    static void Pick(HeadlessGame game, IEnumerable<int> balls)
    {
        // Each pick looks the views up again after the last one has run, so a number refers to
        // what is active then. The list [1, 2, 0] takes 9 seconds.
        foreach (var ball in balls) Pick(game, ball);
    }

    static Shot Pies(string name, Action<HeadlessGame> steps) => new("pies" + name, game =>
    {
        game.OpenShop();
        CurrenciesController.Instance.Put(new Currency(5, CardFlipFreeEvent.CurrencyId));
        game.Run(2);
        CardFlipEventController.Instance.OpenCardFlipFreeEventPanel();
        game.Run(1.5);
        steps(game);
        game.Run(0.6);
    });

    /// <summary>
    /// Null without a running contest, so use it after the shop has opened.
    /// </summary>
    static CardFlipFreeEventInstance Contest => CardFlipEventController.Instance.CardFlipEventHolder.CardFlipFreeEventInstance!;

    /// <summary>Good pies, up to a step.</summary>
    static void BakeTo(HeadlessGame game, int step)
    {
        // Starts over, so step counts from a fresh run. A burnt pie ahead is bought off and a good
        // one is stepped past, until the step is reached. A step of 0 leaves the new run
        // untouched.
        Contest.NewRun();
        while (Contest.CurrentStep < step)
            if (Contest.GetNextReward() is NSReward.Model.CardFlipEventDeathCard) Contest.BuyContinueRun();
            else Contest.AddStep();
        // The run was changed behind the open panel, so it is opened again and entered through its
        // continue button.
        CardFlipEventController.Instance.OpenCardFlipFreeEventPanel();
        game.Run(0.5);
        game.Tap("CardFlipFreeEventPanel/continueButton");
        game.Run(1);
    }

    /// <summary>
    /// Ends the run on a bad pie. The coming reward is known before the tap, so it is changed with
    /// BuyContinueRun until it is the death card; which ball is tapped then only decides where it
    /// appears.
    /// </summary>
    static void Burn(HeadlessGame game)
    {
        while (Contest.GetNextReward() is not NSReward.Model.CardFlipEventDeathCard) Contest.BuyContinueRun();
        Pick(game, 0, 2.2);
    }

    /// <summary>
    /// The opposite of Burn: the coming reward is changed until it is not the death card. seconds
    /// chooses the moment of the opening to show.
    /// </summary>
    static void BakeWell(HeadlessGame game, double seconds)
    {
        while (Contest.GetNextReward() is NSReward.Model.CardFlipEventDeathCard) Contest.BuyContinueRun();
        Pick(game, 2, seconds);
    }

    static Shot Wheel(string name, Action<HeadlessGame> steps) => new("wheel" + name, game =>
    {
        game.OpenShop();
        CurrenciesController.Instance.Put(new Currency(12, WheelRollEvent.RollCurrencyId));
        CurrenciesController.Instance.Put(new Currency(40, WheelRollEvent.ShopCurrencyId));
        game.Run(2);
        WheelRollEventController.Instance.OpenWheelRollEventPanel();
        game.Run(0.8);
        // The greeting is caught 0.8 seconds after the panel opens. Leaving here skips the 3
        // seconds that the other shots wait for it to pass, and the steps as well.
        if (name == "-greeting") return;
        game.Run(3);
        steps(game);
        game.Run(0.6);
    }, Date: friday);

    /// <param name="place">From 0.</param>
    static Shot Ranking(string name, int place, string title) => new(name, game =>
    {
        game.OpenShop();
        game.Run(1);
        // The window is called up by its notification, so no real ranking has to end. Places count
        // from 0, so 1 is second place and 46 is the 47th. The arguments must keep the order
        // place, rewards, title.
        CardFlipEventController.Instance.NotifyAll("OnClaimLeaderboardRewards", place, CardFlipFreeEventRepository.Instance.GetFirst()!.GetLeaderboardRewards(place), title);
        game.Run(1);
    });

    public static readonly Shot[] All =
    [
        new("main-fair", game =>
        {
            game.OpenShop();
            game.Run(3);
        }),
        Ranking("ranking-prize", 1, CardFlipEventController.RankingTitle),
        Ranking("ranking-no-prize", 46, WheelRollEventController.RankingTitle),
        Lanterns("", _ => { }),
        Lanterns("-store", game => LookAround(game, "CardFlipEventPanel/toStore")),
        Lanterns("-prizes", game => game.Tap("CardFlipEventPanel/home/chances")),
        Lanterns("-play", game =>
        {
            game.Tap("CardFlipEventPanel/startButton");
            Pick(game, [1, 2]);
        }),
        Lanterns("-opened", game =>
        {
            game.Tap("CardFlipEventPanel/startButton");
            Pick(game, [1, 2]);
            // The third pick runs for 1 second instead of 3, so with the 0.6 from Lanterns it is
            // seen 1.6 seconds after the tap.
            Pick(game, 1, 1);
        }),
        Lanterns("-more", game =>
        {
            game.Tap("CardFlipEventPanel/startButton");
            Pick(game, [1, 2, 0]);
        }),
        Lanterns("-collect", game =>
        {
            game.Tap("CardFlipEventPanel/startButton");
            Pick(game, [1, 2, 0]);
            // Three picks lead to the window with this button. After it come five more picks,
            // where 0 appears twice because the numbers are looked up anew.
            game.Tap("ballWindow/lightThem");
            Pick(game, [0, 1, 2, 3, 0]);
        }),
        Lanterns("-left", game =>
        {
            game.Tap("CardFlipEventPanel/startButton");
            Pick(game, 1);
            game.Tap("ballWindow/back");
        }),
        Lanterns("-again", game =>
        {
            var lanterns = CardFlipEventController.Instance.CardFlipEventHolder.CardFlipEventInstance!;
            // A whole run is started and claimed without the screen, and then the panel is opened
            // again to show what a player sees after it.
            lanterns.NewRun();
            lanterns.ClaimRewards();
            CardFlipEventController.Instance.OpenCardFlipEventPanel();
        }),
        Pies("", _ => { }),
        Pies("-store", game => LookAround(game, "CardFlipFreeEventPanel/toStore")),
        Pies("-prizes", game => game.Tap("CardFlipFreeEventPanel/home/chances")),
        Pies("-ranking", game => game.Tap("CardFlipFreeEventPanel/toRanking")),
        Pies("-play", game => BakeTo(game, 4)),
        Pies("-opened", game =>
        {
            BakeTo(game, 5);
            // Stops 1 second into the opening, where the round shot below waits 2.6 seconds to see
            // what follows.
            BakeWell(game, 1);
        }),
        Pies("-round", game =>
        {
            BakeTo(game, 3);
            BakeWell(game, 2.6);
        }),
        Pies("-burnt", game =>
        {
            BakeTo(game, 6);
            Burn(game);
        }),
        Pies("-burnt-first", game =>
        {
            // With a step of 0 there is nothing gathered yet when the bad pie comes.
            BakeTo(game, 0);
            Burn(game);
        }),
        Pies("-finish", game =>
        {
            BakeTo(game, 6);
            game.Tap("ballWindow/collectAll");
        }),
        Pies("-collect", game =>
        {
            BakeTo(game, 6);
            game.Tap("ballWindow/collectAll");
            // Collecting asks for confirmation, so this goes one tap further than the finish shot,
            // which stops at the question.
            game.Tap("YesNoWindow/yes");
        }),
        Wheel("-greeting", _ => { }),
        Wheel("", _ => { }),
        Wheel("-turning", game =>
        {
            game.Tap("WheelRollEventPanel/turn");
            // Long enough for the wheel to be moving, with another 0.6 seconds from Wheel.
            game.Run(2);
        }),
        Wheel("-ten", game =>
        {
            game.Tap("WheelRollEventPanel/turnMore");
            // Waits for a state instead of a time: at least four fields must be lit together.
            game.Until(() => Scenes.All<WheelRollItem>().Count(field => field.IsLit) > 3);
        }),
        Wheel("-collect", game =>
        {
            // Must be tapped before the turn, so that the turn starts with the animation already
            // switched off.
            game.Tap("WheelRollEventPanel/skipAnimationToggle");
            game.Tap("WheelRollEventPanel/turnMore");
        }),
        Wheel("-shop", game => game.Tap("WheelRollEventPanel/toStall")),
        Wheel("-missions", game => game.Tap("WheelRollEventPanel/toMissions")),
        Wheel("-ranking", game => game.Tap("WheelRollEventPanel/toRanking")),
        Wheel("-store", game => LookAround(game, "WheelRollEventPanel/toStore")),
        Wheel("-chances", game => game.Tap("WheelRollEventPanel/FairTool")),
        Pies("-collect-many", game =>
        {
            BakeTo(game, 12);
            game.Press(Key.Escape);
        }),
        Pies("-chest", game =>
        {
            BakeTo(game, 11);
            // One good pie beyond step 11, with 3 seconds to see what it brings.
            BakeWell(game, 3);
        }),
    ];
}
