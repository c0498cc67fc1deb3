namespace CopperKettle.Workbench;

using Hollix;
using NSCopperKettle;
using NSLoading.View;
using NSServer;
using NSVantora;
using NSVantora.Model;

/// <summary>What the game says when something outside of it goes wrong, or when it has a question about the account.</summary>
static class MessageShots
{
    static Shot AtTheDoor(string name, Action say) => new(name, game =>
    {
        game.Until(() => game.IsShown("LoadingProgress/startGameButton"), "the start button");
        say();
        game.Run(0.6);
    });

    static Shot InTheShop(string name, Action say) => new(name, game =>
    {
        game.OpenShop();
        say();
        game.Run(0.6);
    });

    static void Ask(string question, string answer, params string[] amounts) =>
        VantoraController.GetOrCreate().ShowDialog(new VantoraDialogRequest(question, amounts, answer, null, "Cancel", null));

    public static readonly Shot[] All =
    [
        new("message-shop-closed", game =>
        {
            game.OpenShop();
            Directory.CreateDirectory(Path.Combine(App.DataFolder, "Expansion"));
            File.WriteAllText(Path.Combine(App.DataFolder, "Expansion", "Expansion.json"), "{ broken");
            game.CloseAndPlayOn();
            game.OpenShop();
        }),
        AtTheDoor("message-loading-error", () => ServerController.Instance.NotifyAll("OnLoadingError")),
        AtTheDoor("message-loading-disk-full", () =>
        {
            ServerController.Instance.NotifyAll("OnDiskFull");
            ServerController.Instance.NotifyAll("OnLoadingError");
        }),
        AtTheDoor("message-update", () => ServerController.Instance.NotifyAll("OnUpdateGame")),
        AtTheDoor("message-damage", () =>
        {
            DamageInfo.News.Add(("ShopRescued", new DateTime(2035, 5, 16, 9, 52, 0, DateTimeKind.Local)));
            DamageInfo.News.Add(("DamagedFileKept", @"C:\Users\ada\AppData\Local\CopperKettle\server.db.damaged-20350516-100204-077"));
            ServerController.Instance.ReadyToStartGame();
        }),
        InTheShop("message-disk-full", () => ServerController.Instance.NotifyAll("OnDiskFull")),
        InTheShop("message-close-unsaved", () => UIController.Instance.NotifyAll("OnCloseUnsaved")),
        InTheShop("message-no-connection", () => UIController.Instance.NotifyAll("OnNoConnection")),
        InTheShop("message-other-device", () => ServerController.Instance.NotifyAll("OnLoggedInOnAnotherDevice")),
        InTheShop("message-guest-log-out", () => Ask("VantoraGuestLogoutWarning", "VantoraLogout")),
        InTheShop("message-guest-purchase", () => Ask("VantoraGuestPurchase", "VantoraBindAccount")),
        InTheShop("message-purchase", () => Ask("VantoraConfirmPurchase", "VantoraPurchase", "1000", "330")),
        InTheShop("message-too-few-coins", () => Ask("VantoraInsufficientVCoin", "VantoraTopUp", "12", "330")),
    ];
}
