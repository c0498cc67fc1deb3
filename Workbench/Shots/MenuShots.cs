namespace CopperKettle.Workbench;

using NSCopperKettle;

static class MenuShots
{
    public static readonly Shot[] All =
    [
        new("main-menu", game =>
        {
            game.OpenShop();
            game.Tap("TopMenu");
            game.Run(0.5);
        }),
        new("design-menu", game =>
        {
            game.OpenShop();
            game.Tap("BottomMenu/design");
            game.Run(0.5);
        }),
        new("toast", game =>
        {
            game.OpenShop();
            game.Tap("BottomMenu/chat");
            game.Run(0.5);
        }),
    ];
}
