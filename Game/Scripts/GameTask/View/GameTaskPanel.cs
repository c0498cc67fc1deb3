namespace NSGameTask.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSGameTask.Save;

/// <summary>The boards of the day and the week, and the first steps while there are any left.</summary>
public sealed class GameTaskPanel : PanelView
{
    [Authored] TabBar tabs;
    [Authored] OnOffButton dailyTab, weeklyTab, noviceTab;
    [Authored] DailyTasks dailyTasks;
    [Authored] OnboardingTaskView onboardingTaskView;
    [Authored] TimerTextView boardTimer;
    [Authored] CharacterPrefabHolder characterPrefabHolder;
    string person = "";
    bool wasOpen;

    public override bool KeepsPlayer => true;

    static GameTaskController Tasks => GameTaskController.Instance;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Tasks.Attach(this);
        tabs.Add(dailyTab, () => ShowBoard(Tasks.DailyTaskHolder, "Marlo"));
        tabs.Add(weeklyTab, () => ShowBoard(Tasks.WeeklyTaskHolder, "Odile"));
        tabs.Add(noviceTab, ShowFirstSteps);
        Dot.On(BottomMenu.Instance, "tasks").Ask(() => IsNew ? Sign.Red(true, "!") : Sign.Red(Waiting));
        Dot.On(tabs, "dailyTab").Ask(() => Sign.Red(Tasks.DailyTaskHolder.WaitingTasks > 0));
        Dot.On(tabs, "weeklyTab").Ask(() => Sign.Red(Tasks.WeeklyTaskHolder.WaitingTasks > 0));
        Dot.On(tabs, "noviceTab").Ask(() => Sign.Red(Tasks.OnboardingTaskHolder.IsCompleted));
    }

    static bool IsNew => !Tasks.DailyTaskHolder.Seen || !Tasks.WeeklyTaskHolder.Seen;
    static int Waiting => Tasks.DailyTaskHolder.WaitingTasks + Tasks.WeeklyTaskHolder.WaitingTasks + (Tasks.OnboardingTaskHolder.IsCompleted ? 1 : 0);

    void ShowBoard(GameTaskHolder board, string person)
    {
        onboardingTaskView.Hide();
        dailyTasks.Setup(board);
        boardTimer.Setup(board.Timer!);
        Beside(person, board.WaitingTasks > 0);
    }

    void ShowFirstSteps()
    {
        dailyTasks.Hide();
        boardTimer.Hide();
        onboardingTaskView.Open();
        Beside("Ember", Tasks.OnboardingTaskHolder.IsCompleted);
    }

    /// <summary>Whoever brings the tasks is glad when there is something to collect.</summary>
    void Beside(string person, bool isGlad)
    {
        void Look()
        {
            if (characterPrefabHolder.Object.First<Figure>() is { } figure) figure.Face = isGlad ? "Happy" : "Idle";
        }

        if (this.person == person) Look();
        else characterPrefabHolder.Setup($"{this.person = person}_UI", Look);
    }

    [ObserverMethod]
    void OnOpenGameTaskPanel()
    {
        noviceTab.Object.SetActive(!Tasks.OnboardingTaskHolder.IsCompletedAll);
        Open();
        // Whoever comes back wants to know what to do next; afterwards it is the tab she chose.
        if (wasOpen || Tasks.OnboardingTaskHolder.IsCompletedAll) tabs.Open();
        else tabs.Open(noviceTab);
        wasOpen = true;
    }

    [ObserverMethod]
    void OnRestartGameTaskHolder(GameTaskHolder board)
    {
        if (IsOpen && dailyTasks.Object.ActiveSelf && dailyTasks.Board == board) boardTimer.Setup(board.Timer!);
    }

    [ObserverMethod]
    void OnOnboardingTaskCompletedAll()
    {
        noviceTab.Object.SetActive(false);
        if (IsOpen) tabs.Open(dailyTab);
    }
}
