/*
 * Builds named shots of the wish screen, each a recipe that drives a headless game to one moment.
 * Most go through In, which opens the room with a set number of crystals, plays the shot's own
 * steps and then lets the game run a little longer. Nothing plays while the list is built, since
 * the steps are lambdas that wait for a game. Taps find their targets by scene path, so renaming
 * an object in the scene breaks the shots that tap it.
 */
namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCustomer;
using NSGacha;
using NSIAP;
using NSQuest;
using NSQuest.Save;

/// <summary>The room of wishes, and everything that comes of a wish.</summary>
static class WishShots
{
    /// <summary>
    /// The closing 0.6 counts towards every timing given in the steps: a wish run for 0.1 ends 0.7
    /// after the price is tapped.
    /// </summary>
    static Shot In(string name, int crystals, Action<HeadlessGame> steps) => new(name, game =>
    {
        OpenRoom(game, crystals);
        steps(game);
        game.Run(0.6);
    });

    public static void OpenRoom(HeadlessGame game, int crystals)
    {
        // The flag is static and outlives a shot, so it is put back here before the steps, which
        // may raise it again.
        Shader.IsPatient = false;
        game.OpenShop();
        // Nobody is new, so no introduction comes in between.
        foreach (var heroine in CustomersRepository.Instance.GetAll()) QuestController.Instance.Quests.QuestHeroes.AddUnboughtHero(new QuestHero(heroine));
        CurrenciesController.Instance.Put(new GachaCrystal(crystals));
        game.Run(3);
        game.Tap("BottomMenu/gacha");
        game.Run(1);
    }

    static void FillChest()
    {
        // The rolls are counted on the banner without any wish being made, and the panel is opened
        // after that, over the new count.
        GachaController.Instance.GachaHolder.Banners[0].AddRollCount(12);
        GachaController.Instance.OpenGachaPanel();
    }

    /// <summary>
    /// Tabs count from zero in the order the scene yields them; an index past the last one throws.
    /// </summary>
    static void Choose(HeadlessGame game, int tab) => game.Tap(Scenes.All<NSGacha.View.BannerTab>().ElementAt(tab).Object);

    public static void MakeWish(HeadlessGame game, int amount, double seconds)
    {
        // The tab comes first because the summon button is tapped on the chosen banner, and the
        // price only exists once the question is open. The amount must match a button name, as 1
        // and 10 do.
        Choose(game, 2);
        game.Tap($"GachaPanel/summon{amount}");
        game.Tap("BuyQuestionWindow/price");
        game.Run(seconds);
    }

    public static readonly Shot[] All =
    [
        In("wishes-everyday", 7, _ => { }),
        In("wishes", 7, game => Choose(game, 1)),
        In("wishes-free-used", 12, game =>
        {
            game.Tap("GachaPanel/freeRollButton");
            game.Run(0.5);
            game.Tap("GachaAnimation/skip");
            game.Run(2);
            game.Tap("GachaRewardWindow/done");
        }),
        In("wishes-chest-full", 0, _ => FillChest()),
        In("wishes-chest-patron", 0, _ =>
        {
            IAPController.Instance.SubscriptionOfferHolder.StartSubscription(3600);
            FillChest();
        }),
        new("wishes-first", game =>
        {
            // Skips OpenRoom, so no heroines or crystals are added and the panel is opened
            // directly.
            game.OpenShop();
            GachaController.Instance.OpenGachaPanel();
            game.Run(1);
            Scenes.All<NSGacha.View.BannerCard>().First().ShowTutorialButton();
            game.Run(0.6);
        }, "taught"),
        In("wishes-odds", 7, game =>
        {
            Choose(game, 1);
            game.Tap("GachaPanel/odds");
        }),
        In("wishes-odds-everyday", 7, game => game.Tap("GachaPanel/odds")),
        In("wishes-chest", 7, game => game.Tap("GachaPanel/chest")),
        .. new[] { 0.1, 0.7, 1.5, 2.2, 2.7, 3.4, 3.9 }.Select((seconds, i) => In($"wish-ceremony-{i + 1}", 12, game => MakeWish(game, 10, seconds))),
        In("wish-ceremony-everyday", 0, game =>
        {
            game.Tap("GachaPanel/freeRollButton");
            game.Run(2.4);
        }),
        In("wish-ceremony-rush", 0, game =>
        {
            game.Tap("GachaPanel/freeRollButton");
            game.Run(3.6);
        }),
        // What a graphics card shows, to be held beside the same moments drawn in memory.
        .. new[] { 0.1, 2.2, 3.4, 3.9 }.Select((seconds, i) => In($"wish-shaders-{i + 1}", 12, game =>
        {
            // Has to follow OpenRoom, which clears it. Numbers here differ from the ceremony's:
            // shaders 1 to 4 match ceremonies 1, 4, 6 and 7.
            Shader.IsPatient = true;
            MakeWish(game, 10, seconds);
        })),
        In("wish-rewards", 12, game => MakeWish(game, 10, 14)),
        In("wish-rewards-cards", 12, game =>
        {
            MakeWish(game, 10, 1);
            game.Tap("GachaAnimation/skip");
            game.Run(1.6);
        }),
        In("wish-reward", 7, game => MakeWish(game, 1, 10)),
        In("wishes-question", 7, game => game.Tap("GachaPanel/summon1")),
        In("wishes-question-missing", 7, game => game.Tap("GachaPanel/summon10")),
    ];
}
