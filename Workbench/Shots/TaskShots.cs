/*
 * Prepares tasks, achievements, news, gifts and the season pass, then opens the panel that shows
 * them. Progress is mostly given straight through the controllers, because playing for it would
 * take long, while the panels are opened by taps as a player would. Gifts, News and Season hold
 * the steps that several pictures share. A Date on a picture moves the day on which its game
 * starts, and with it what the calendar or the season offers.
 */
namespace CopperKettle.Workbench;

using CopperKettle.Trying;
using Hollix;
using NSCopperKettle;
using NSGameTask;
using NSNews.View;

/// <summary>The boards of tasks and the first steps.</summary>
static class TaskShots
{
    public static readonly Shot[] All =
    [
        new("tasks-daily", game =>
        {
            game.OpenShop();
            var tasks = GameTaskController.Instance.DailyTaskHolder.DailyTaskInstances;
            // Zip pairs tasks and numbers by their place: the first task gets 1 step, the second
            // 40, the sixth 0. Tasks beyond the sixth stay untouched, and numbers without a task
            // are dropped.
            foreach (var (task, steps) in tasks.Zip([1, 40, 42, 1, 7, 0])) task.StepCompleted(steps);
            tasks[0].ClaimRewards();
            // The 30 tokens come before the claim, since the first chest is opened with them. All
            // this happens before the panel is opened, which then shows the finished state.
            CurrenciesController.Instance.ClaimTokens(new(GameTaskController.Instance.DailyTaskHolder.GameTaskGroup.TokenId, 30));
            GameTaskController.Instance.DailyTaskHolder.ClaimChestRewards(GameTaskController.Instance.DailyTaskHolder.GameTaskGroup.ChestRewards[0]);
            game.Tap("BottomMenu/tasks");
            game.Tap("GameTaskPanel/dailyTab");
            game.Run(1);
        }),
        new("tasks-weekly", game =>
        {
            game.OpenShop();
            game.Tap("BottomMenu/tasks");
            game.Tap("GameTaskPanel/weeklyTab");
            game.Tap("GameTaskPanel/Chest5/Button");
            game.Run(1);
        }),
        new("tasks-first-steps", game =>
        {
            game.OpenShop();
            game.Tap("BottomMenu/tasks");
            game.Tap("GameTaskPanel/noviceTab");
            game.Run(1);
        }),
        new("tasks-first-steps-done", game =>
        {
            game.OpenShop();
            // Goes on to the next task first, so that the expansion added after it counts for that
            // one.
            GameTaskController.Instance.OnboardingTaskHolder.SetNextOnboardingTask();
            NSExpansion.ExpansionController.Instance.ExpansionHolder.AddExpansion();
            game.Tap("BottomMenu/tasks");
            game.Tap("GameTaskPanel/noviceTab");
            game.Run(1);
        }),
        new("achievements", game =>
        {
            game.OpenShop();
            game.Tap("TopMenu/menu");
            game.Tap("MainMenu/achievements");
            game.Run(1);
        }),
        new("achievement-toast", game =>
        {
            game.OpenShop();
            game.Run(1);
            // Sent after a second of quiet on the main screen; the 1.5 seconds that follow leave
            // the toast in view.
            NSAchievement.AchievementController.Instance.AddToStat(NSAchievement.Model.AchievementStat.ItemsSold, 400);
            game.Run(1.5);
        }),
        new("gift-code", game =>
        {
            game.OpenShop();
            game.Tap("TopMenu/menu");
            game.Tap("MainMenu/giftCode/button");
            game.Type("KETLE");
            game.Tap("CodeRewardPanel/Button");
            game.Run(1);
        }),
        new("news", News),
        new("news-item", game =>
        {
            // Goes the whole way of the "news" picture, so the card is there to be tapped and its
            // image is loaded.
            News(game);
            game.Tap("NewsPanel/News Stall_2035_05");
            game.Run(1);
        }),
        new("gift-calendar", game =>
        {
            game.OpenShop();
            game.Tap("PlayColumn/gifts");
            game.Run(1);
        }),
        new("gift-calendar-ready", Gifts),
        new("gift-calendar-golden", Gifts, Date: new(2035, 12, 23)),
        new("season-pass", Season(500, _ => { })),
        new("season-pass-golden", Season(100_000, _ => NSSeasonPass.SeasonPassController.Instance.BuySeasonPass())),
        new("season-pass-frost", Season(500, _ => { }), Date: HeadlessGame.Today.AddMonths(1)),
        new("season-pass-levels", Season(500, game =>
        {
            game.Tap("SeasonPassPanel/buyLevelsButton");
            game.Tap("SeasonPassPanel/plusButton");
            game.Tap("SeasonPassPanel/plusButton");
        })),
    ];

    /// <summary>The next morning.</summary>
    static void Gifts(HeadlessGame game)
    {
        game.OpenShop();
        game.Skip(TimeSpan.FromDays(1));
        game.Run(2);
        // The panel may have opened by itself on the new day. It is tapped open only if it has
        // not, as a window in front could keep the button from being reached.
        if (!game.IsShown("DailyLoginRewardsPanel/content")) game.Tap("PlayColumn/gifts");
        game.Run(1);
    }

    static void News(HeadlessGame game)
    {
        game.OpenShop();
        game.Tap("TopMenu/menu");
        game.Tap("MainMenu/news");
        // Waits for the cards that exist at that moment; with no cards it is over at once.
        game.Until(() => Scenes.All<NewsCard>().All(card => card.HasPicture), "the pictures of the news");
        game.Run(1.5);
    }

    /// <summary>
    /// Returns the steps and does not run them; they run when the picture is taken. The leaves are
    /// given before the panel opens, and the last action works with the panel already open.
    /// </summary>
    static Action<HeadlessGame> Season(int leaves, Action<HeadlessGame> then) => game =>
    {
        game.OpenShop();
        CurrenciesController.Instance.ClaimTokens(new("Coin Season", leaves));
        game.Tap("PlayColumn/seasonPass");
        then(game);
        game.Run(1);
    };
}
