namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Vantora;
using Vantora.Pages;

/// <summary>The platform's pages, in the game's window.</summary>
static class PlatformShots
{
    public static readonly Shot[] All =
    [
        new("platform-log-in", game =>
        {
            game.Server.Faults.Clear();
            Until(game, "log-in");
        }, "new"),
        new("platform-guest", game => OpenAccount(game, "guest"), "new"),
        new("platform-member", game => OpenAccount(game, "member")),
        new("platform-top-up", OpenTopUp),
        new("platform-thank-you", game =>
        {
            OpenTopUp(game);
            game.Find<PageView>().Press("buy:330");
            Until(game, "thank-you");
        }),
        new("platform-out-of-reach", game =>
        {
            game.OpenShop();
            game.Server.Faults.Fail("/payment");
            SdkManager.Instance.OpenTopUpPageAsync();
            Until(game, "out-of-reach");
        }),
    ];

    static void OpenAccount(HeadlessGame game, string page)
    {
        game.OpenShop();
        game.Tap("WebViewButton");
        game.Run(0.4);
        game.Tap("WebViewButton");
        Until(game, page);
    }

    static void OpenTopUp(HeadlessGame game)
    {
        OpenAccount(game, "member");
        game.Find<PageView>().Press("topup");
        Until(game, "top-up");
    }

    static void Until(HeadlessGame game, string page)
    {
        game.Until(() => Hollix.Scenes.Find<PageView>()?.Name == page, $"the page '{page}'");
        game.Run(0.1);
    }
}
