namespace CopperKettle.Workbench;

static class StartShots
{
    public static readonly Shot[] All =
    [
        new("start-language", game =>
        {
            game.Until(() => game.IsShown("LanguagesPanel/content"), "the choice of language");
            game.Run(1);
        }, "new"),
        new("start-ready", game =>
        {
            game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the start button");
            game.Run(0.2);
        }),
        new("shop", game => game.OpenShop()),
    ];
}
