namespace CopperKettle.Workbench;

using CopperKettle.Hosting;
using NSCopperKettle.Model;
using NSExpansion;

/// <summary>The shop as it grows, and how its floor and walls are chosen.</summary>
static class DressingShots
{
    static Shot In(string name, Action<HeadlessGame> steps, string profile = "rich") => new(name, game =>
    {
        game.OpenShop();
        steps(game);
        game.Run(1);
    }, profile);

    public static readonly Shot[] All =
    [
        In("room-first", _ => { }, "new"),
        In("room-largest", game =>
        {
            Grow(game);
            NSCamera.CameraDrag.Instance.SetOrthographicSize(10);
        }),
        In("expansion-buy", game =>
        {
            game.Tap("BottomMenu/design");
            game.Tap("DesignMenu/expandButton");
        }),
        In("expansion-site", game =>
        {
            ExpansionController.Instance.BuyExpansion(Gold.ValueOf(0));
            game.Run(30);
        }),
        In("expansion-ready", game =>
        {
            ExpansionController.Instance.BuyExpansion(Gold.ValueOf(0));
            game.Run(121);
        }),
        In("expansion-complete", game => ExpansionController.Instance.ClaimExpansion()),
    ];

    public static void Grow(HeadlessGame game)
    {
        while (!ExpansionController.Instance.ExpansionHolder.IsMaxExpansion) ExpansionController.Instance.ClaimExpansion();
        while (game.IsShown("ExpansionComplete/content"))
        {
            game.Run(0.5);
            game.Press(Hollix.Key.Escape);
        }
    }
}
