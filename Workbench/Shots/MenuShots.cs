namespace CopperKettle.Workbench;

using CopperKettle.Hosting;
using NSCopperKettle;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSReward.Model;

/// <summary>The main screen, its menus, and the windows that all features share.</summary>
static class MenuShots
{
    static Shot In(string name, Action<HeadlessGame> steps) => new(name, game =>
    {
        game.OpenShop();
        steps(game);
        game.Run(0.6);
    });

    static string Text(string key) => LocalizationRepository.GetText(key);

    public static readonly Shot[] All =
    [
        In("main-menu", game => game.Tap("TopMenu/menu")),
        In("design-menu", game => game.Tap("BottomMenu/design")),
        In("characters", game => game.Tap("BottomMenu/characters")),
        In("characters-workers", game =>
        {
            game.Tap("BottomMenu/characters");
            game.Tap("Characters/workersTab");
        }),
        In("toast", game => game.Tap("BottomMenu/chat")),
        In("toast-missing", _ => CurrenciesController.Instance.Take(Gold.ValueOf(20_000))),
        In("energy-spent", _ => CurrenciesController.Instance.Take(Energy.ValueOf(5))),
        In("yes-no", _ => UIController.Instance.OpenYesNoWindow(Text("VantoraLogout"), Text("VantoraGuestLogoutWarning"), () => { })),
        In("info-text", _ => UIController.Instance.OpenInfoTextWindow("Energy", "Tip5")),
        In("buy-question", _ => UIController.Instance.OpenBuyQuestionWindow(Text("NewPlot"), Crystal.ValueOf(30), () => { }, Gold.ValueOf(900), () => { })),
        In("buy-question-poor", _ => UIController.Instance.OpenBuyQuestionWindow(Text("NewPlot"), Crystal.ValueOf(3000), () => { })),
        In("rush", _ => OpenRush()),
        In("crystal-note", game =>
        {
            OpenRush();
            game.Run(0.5);
            game.Tap("RushWindow/crystalPrice");
        }),
        In("items-received", _ => UIController.Instance.RewardsReceived(Rewards("Gold|250", "Research Scroll|2", "Crystal|5", "Energy|10", "ShardDust|30"))),
        In("item-received", _ => UIController.Instance.ItemReceived(Text("Crystal"), "Crystal", 20)),
        In("pickup", game =>
        {
            UIController.Instance.RewardsReceived(Rewards("Gold|250", "Crystal|5"));
            game.Run(0.5);
            game.Tap("ItemsReceived/continue");
            game.Run(1.2);
        }),
        In("level-up", _ => PlayerLevelController.Instance.AddExperience(300)),
        In("tooltip", game =>
        {
            PlayerLevelController.Instance.AddExperience(300);
            game.Run(0.5);
            Hollix.Pointer.Press(HeadlessGame.PlaceOf(game.Object("PlayerLevelUpInfoView/unlockedItems").Children[1]));
        }),
    ];

    static void OpenRush() => UIController.Instance.OpenRushWindow(
        Text("Iron Mine"), "iron-mine", Timer.For(TimeSpan.FromSeconds(1260)), 3600, price => CurrenciesController.Instance.Take(price));

    static List<Reward> Rewards(params string[] amounts) => [.. amounts.Select(a => (Reward)new CurrencyReward(a))];
}
