namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using NSTutorial;
using Vantora;
using Vantora.Pages;

/// <summary>The platform's pages, in the game's window.</summary>
static class PlatformShots
{
    public static readonly Shot[] All =
    [
        new("platform-log-in", game =>
        {
            // A guest who has logged out.
            game.Server.Faults.Clear();
            game.OpenShop();
            SdkManager.Instance.LogoutAsync();
            Until(game, "log-in");
        }, "new"),
        new("platform-welcome-back", game =>
        {
            game.OpenShop();
            game.Server.Faults.Clear();
            SdkManager.Instance.LogoutAsync();
            Until(game, "log-in");
        }),
        new("platform-guest", game =>
        {
            game.OpenShop();
            var player = new Newcomer(game);
            do player.Play();
            while (player.IsTold || game.IsShown("TutorialDialoguePanel/content"));
            TutorialController.Instance.FinishTutorial();
            game.Until(() => game.IsShown("WebViewButton"), "the account button");
            OpenAccount(game, "guest");
        }, "new"),
        new("platform-member", OpenMember),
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
        game.Tap("WebViewButton");
        game.Run(0.4);
        game.Tap("WebViewButton");
        Until(game, page);
    }

    static void OpenMember(HeadlessGame game)
    {
        game.OpenShop();
        OpenAccount(game, "member");
    }

    static void OpenTopUp(HeadlessGame game)
    {
        OpenMember(game);
        game.Find<PageView>().Press("topup");
        Until(game, "top-up");
    }

    static void Until(HeadlessGame game, string page)
    {
        game.Until(() => Hollix.Scenes.Find<PageView>()?.Name == page, $"the page '{page}'");
        game.Run(0.5);
    }
}
