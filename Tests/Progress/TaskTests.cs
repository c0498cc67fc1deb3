namespace CopperKettle.Tests.Progress;

using NSCraft;
using NSGameTask;
using NSGameTask.Save;

public class TaskTests
{
    static GameTaskController Tasks => GameTaskController.Instance;
    static GameTaskHolder Board => Tasks.DailyTaskHolder;

    [Fact]
    public void One_tap_collects_all_that_is_finished_and_opens_the_chests_that_it_pays()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        foreach (var task in Board.DailyTaskInstances.Take(2)) task.StepCompleted(1000);
        game.Tap("BottomMenu/tasks");
        game.Run(0.5);
        game.Tap("GameTaskPanel/dailyTab");
        game.Tap("GameTaskPanel/Daily_Sell/claimButton");
        Assert.Equal(2, Board.DailyTaskInstances.Count(task => task.Claimed));
        Assert.Equal(40, Board.Tokens);
        game.Run(1);
        game.Tap("ItemsReceived/continue");
        game.Run(1);
        // A full chest shakes whenever the window is opened.
        game.CloseWindows();
        game.Tap("BottomMenu/tasks");
        game.Run(0.1);
        Assert.NotEqual(0, game.Object("GameTaskPanel/Chest2/Button/motion").Transform.LocalRotation.Z);
        game.Tap("GameTaskPanel/Chest2/Button");
        Assert.Equal([true, true, false, false, false], Board.GameTaskGroup.ChestRewards.Select(Board.IsChestClaimed));
        game.AssertNoComplaints();
    }

    [Fact]
    public void What_can_be_collected_is_seen_at_once_wherever_the_list_was_left()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        game.Tap("BottomMenu/tasks");
        game.Run(0.5);
        game.Tap("GameTaskPanel/dailyTab");
        var list = game.Object("GameTaskPanel/list").Require<ScrollView>();
        foreach (var again in new Action[] { () => game.Tap("GameTaskPanel/weeklyTab"), () => { game.CloseWindows(); game.Tap("BottomMenu/tasks"); } })
        {
            list.VerticalPosition = 0;
            Assert.True(list.Offset.Y > 100);
            again();
            Assert.Equal(0, list.Offset.Y);
        }
    }

    sealed class Ear(DailyTaskInstance listened) : NSCopperKettle.Base.IObserver
    {
        public int Steps, Ends;
        [NSCopperKettle.Base.ObserverMethod] void OnDailyTaskStepCompleted(DailyTaskInstance task) => Steps += task == listened ? 1 : 0;
        [NSCopperKettle.Base.ObserverMethod] void OnDailyTaskCompleted(DailyTaskInstance task) => Ends += task == listened ? 1 : 0;
    }

    [Fact]
    public void A_great_last_step_ends_a_task_once_and_an_opened_chest_pays_no_second_time()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var (task, chests) = (Board.DailyTaskInstances[1], Board.GameTaskGroup.ChestRewards);
        var ear = new Ear(task);
        var needed = task.GameTaskInstance!.StepsNeeded;
        task.StepCompleted(needed - 1);
        Tasks.Attach(ear);
        task.StepCompleted(3);
        task.StepCompleted(1);
        Assert.Equal((needed + 2, 1, 1), (task.Step, ear.Steps, ear.Ends));
        CurrenciesController.Instance.ClaimTokens(new(Board.GameTaskGroup.TokenId, 90));
        foreach (var chest in chests.Take(3)) Board.ClaimChestRewards(chest);
        CurrenciesController.Instance.Take(NSCopperKettle.Model.Energy.ValueOf(50));
        var (energy, crystals) = (CurrenciesController.Instance.GetValue("Energy"), CurrenciesController.Instance.GetValue("Crystal"));
        game.Tap("BottomMenu/tasks");
        game.Run(0.5);
        game.Tap("GameTaskPanel/dailyTab");
        Assert.Contains("100%", game.Text("GameTaskPanel/Daily_Sell"));
        game.Tap("GameTaskPanel/Chest4/Button");
        Assert.Equal([true, true, true, true, false], chests.Select(Board.IsChestClaimed));
        Assert.Equal((energy, crystals + 3), (CurrenciesController.Instance.GetValue("Energy"), CurrenciesController.Instance.GetValue("Crystal")));
    }

    [Fact]
    public void What_a_chest_shows_is_put_away_with_the_window()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        game.Tap("BottomMenu/tasks");
        game.Run(0.5);
        game.Tap("GameTaskPanel/dailyTab");
        game.Tap("GameTaskPanel/Chest3/Button");
        Assert.True(game.IsShown("GameTaskPanel/Chest3/rewardsWindow"));
        game.Press(Key.Escape);
        game.Tap("BottomMenu/tasks");
        game.Run(0.5);
        Assert.False(game.IsShown("GameTaskPanel/Chest3/rewardsWindow"));
    }

    [Fact]
    public void A_chest_says_what_did_not_fit()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        CurrenciesController.Instance.ClaimTokens(new(Board.GameTaskGroup.TokenId, 90));
        Tasks.ClaimChestRewardInHolder(Board);
        game.Run(0.5);
        Assert.Contains("energy didn't fit", game.Text("ItemsReceived"));
    }

    [Theory]
    [InlineData(15, true)]
    [InlineData(5, false)]
    public void Boards_turn_over_at_midnight_also_while_the_game_is_closed(int hoursAway, bool isNew)
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        Board.DailyTaskInstances[1].StepCompleted(3);
        game.CloseAndPlayOn(TimeSpan.FromHours(hoursAway));
        game.OpenShop();
        Assert.Equal(isNew ? 0 : 3, Board.DailyTaskInstances[1].Step);
        // The new day counts on the new board.
        Assert.True(Board.DailyTaskInstances[0].Completed);
        Assert.InRange(Board.Timer!.Remaining, TimeSpan.Zero, TimeSpan.FromDays(1));
    }

    [Fact]
    public void At_midnight_both_boards_turn_over_under_the_eyes_of_the_player()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 5, 14, 23, 59, 0)).OpenShop();
        GameTaskHolder[] boards = [Board, Tasks.WeeklyTaskHolder];
        foreach (var board in boards) board.DailyTaskInstances[1].StepCompleted(9999);
        game.Tap("BottomMenu/tasks");
        game.Run(0.5);
        game.Tap("GameTaskPanel/dailyTab");
        Assert.Contains("Collect", game.Text("GameTaskPanel/Daily_Sell"));
        game.Run(70);
        Assert.All(boards, board => Assert.Equal((0, false), (board.DailyTaskInstances[1].Step, board.Seen)));
        Assert.Contains("Go there", game.Text("GameTaskPanel/Daily_Sell"));
        Assert.Contains("Collect", game.Text("GameTaskPanel/Daily_Open"));
        Assert.Contains("23h", game.Text("GameTaskPanel/boardTimer"));
        // The gift of the new day.
        game.CloseWindowsOver("GameTaskPanel");
        game.Tap("GameTaskPanel/weeklyTab");
        Assert.Contains("6d 23h", game.Text("GameTaskPanel/boardTimer"));
        game.AssertNoComplaints();
    }

    [Fact]
    public void Tasks_open_on_the_first_steps_after_each_start_and_explain_themselves_to_the_mouse()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        for (var start = 0; start < 2; start++)
        {
            game.Tap("BottomMenu/tasks");
            game.Run(0.5);
            Assert.True(game.IsShown("GameTaskPanel/onboardingTaskView"));
            game.Tap("GameTaskPanel/dailyTab");
            game.CloseWindows();
            game.Tap("BottomMenu/tasks");
            game.Run(0.5);
            Assert.False(game.IsShown("GameTaskPanel/onboardingTaskView"));
            Pointer.Move(HeadlessGame.PlaceOf(game.Object("GameTaskPanel/Daily_Sell/taskText")));
            game.Run(1);
            Assert.Equal("The more goods on the racks, the sooner somebody comes in.", game.Text("TooltipView"));
            game.CloseAndPlayOn();
            game.OpenShop();
        }
    }

    /// <summary>Whoever has made enough swords still has to study the next one.</summary>
    [Fact]
    public void The_first_step_says_what_is_missing()
    {
        using var game = HeadlessGame.Start("taught").OpenShop();
        game.Tap("BottomMenu/tasks");
        game.Run(0.5);
        Assert.Contains("Craft Old Faithful 10 times", game.Text("GameTaskPanel/missingText"));
        var swords = CraftController.Instance.Craft.GetBlueprintHolder("Sword_1_1")!;
        while (swords.CraftCount < 10) swords.AddCraftCount();
        game.CloseWindows();
        game.Tap("BottomMenu/tasks");
        game.Run(0.5);
        Assert.Contains("Research scrolls: 1 of 1", game.Text("GameTaskPanel/missingText"));
        game.Tap("GameTaskPanel/onboardingTaskView/goToButton");
        game.Run(0.5);
        Assert.Contains("Copper Tongue", game.Text("CraftPanel/cards"));
    }

    [Fact]
    public void Midnight_brings_no_clock_to_the_first_steps()
    {
        using var game = HeadlessGame.Start("rich", date: new DateTime(2035, 5, 14, 23, 59, 30)).OpenShop();
        game.Tap("BottomMenu/tasks");
        game.Run(0.5);
        game.Tap("GameTaskPanel/noviceTab");
        game.Run(60);
        Assert.False(Board.Seen);
        Assert.False(game.IsShown("GameTaskPanel/boardTimer"));
    }

    /// <summary>Days from the first one on which somebody plays who collects whatever he can.</summary>
    [Theory]
    [InlineData(2, 0, 1)]
    [InlineData(1, 0, -1, 0)]
    [InlineData(3, 0, 1, 0, 1, 2)]
    [InlineData(3, 0, 40, 0, 1)]
    [InlineData(2, 0, -3, -200, 0, 1)]
    public void A_clock_that_is_turned_back_and_forth_pays_no_day_twice(int paid, params int[] days)
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        var (collected, today) = (0, 0);
        foreach (var day in days)
        {
            if (day != today)
            {
                game.CloseAndPlayOn(TimeSpan.FromDays(day - today));
                game.OpenShop();
            }
            today = day;
            var task = Board.DailyTaskInstances[1];
            task.StepCompleted(9999);
            if (task.CanClaim) collected++;
            Tasks.ClaimDailyTasksInHolder(Board);
            Assert.InRange(Board.Timer!.Remaining, TimeSpan.Zero, TimeSpan.FromDays(1));
        }
        Assert.Equal(paid, collected);
    }

    [Fact]
    public void A_look_ahead_takes_no_board()
    {
        using var game = HeadlessGame.Start("rich").OpenShop();
        Finish();
        game.CloseAndPlayOn(TimeSpan.FromDays(8));
        game.OpenShop();
        game.CloseAndPlayOn(TimeSpan.FromDays(-8));
        game.OpenShop();
        Finish();
        game.Skip(TimeSpan.FromDays(7));
        Assert.DoesNotContain(Tasks.WeeklyTaskHolder.DailyTaskInstances, task => task.Completed);

        static void Finish()
        {
            foreach (var task in Tasks.WeeklyTaskHolder.DailyTaskInstances) task.StepCompleted(9999);
        }
    }

    [Fact]
    public void The_first_steps_follow_each_other_to_the_last()
    {
        using var game = HeadlessGame.Start("late").OpenShop();
        var steps = Tasks.OnboardingTaskHolder;
        while (NSExpansion.ExpansionController.Instance.ExpansionHolder.ExpansionCount < 3) NSExpansion.ExpansionController.Instance.ClaimExpansion();
        for (var left = OnboardingTaskRepository.Instance.GetCount(); left > 0; left--)
        {
            Assert.False(steps.IsCompletedAll);
            game.CloseWindows();
            var id = steps.OnboardingTask!.GetID();
            // Few have room for it so early, and it comes but once.
            Assert.DoesNotContain("Energy", steps.GameTask!.reward.Value);
            Tasks.OnboardingTaskClaimReward();
            if (!steps.IsCompleted && steps.OnboardingTask?.GetID() == id) steps.SetNextOnboardingTask();
        }
        Assert.True(steps.IsCompletedAll);
        game.Run(0.5);
        Assert.Contains("All first steps are done!", game.Text());
        game.CloseWindows();
        game.Tap("BottomMenu/tasks");
        Assert.False(game.IsShown("GameTaskPanel/noviceTab"));
    }
}
