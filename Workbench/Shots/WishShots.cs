namespace CopperKettle.Workbench;

using CopperKettle.Hosting;
using Hollix;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSGacha;

/// <summary>The room of wishes, and everything that comes of a wish.</summary>
static class WishShots
{
    static Shot In(string name, int crystals, Action<HeadlessGame> steps) => new(name, game =>
    {
        game.OpenShop(Shots.Language);
        CurrenciesController.Instance.Put(new GachaCrystal(crystals));
        game.Run(3);
        game.Tap("BottomMenu/gacha");
        game.Run(1);
        steps(game);
        game.Run(0.6);
    });

    static void Choose(HeadlessGame game, int tab) => game.Tap(Scenes.All<NSGacha.View.BannerTab>().ElementAt(tab).Object);

    static void MakeWish(HeadlessGame game, int amount, double seconds)
    {
        Choose(game, 2);
        game.Tap($"GachaPanel/summon{amount}");
        game.Tap("BuyQuestionWindow/price");
        game.Run(seconds);
    }

    public static readonly Shot[] All =
    [
        In("wishes-everyday", 7, _ => { }),
        In("wishes", 7, game => Choose(game, 1)),
        In("wishes-first", 0, _ => Scenes.All<NSGacha.View.BannerCard>().First().ShowTutorialButton()),
        In("wishes-odds", 7, game =>
        {
            Choose(game, 1);
            game.Tap("GachaPanel/odds");
        }),
        In("wishes-odds-everyday", 7, game => game.Tap("GachaPanel/odds")),
        In("wishes-chest", 7, game => game.Tap("GachaPanel/chest")),
        In("wish-rewards", 12, game => MakeWish(game, 10, 8)),
        In("wish-rewards-cards", 12, game => MakeWish(game, 10, 1.6)),
        In("wish-reward", 7, game => MakeWish(game, 1, 4)),
        In("wishes-question", 7, game => game.Tap("GachaPanel/summon1")),
        In("wishes-question-missing", 7, game => game.Tap("GachaPanel/summon10")),
    ];
}
