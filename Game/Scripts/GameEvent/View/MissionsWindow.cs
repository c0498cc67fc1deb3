namespace NSGameEvent.View;

using System.Numerics;
using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSCopperKettle.View;
using NSGameEvent.Save;

/// <summary>Missions bring miles. Every week opens new ones; the older stay.</summary>
public sealed class MissionsWindow : UIView
{
    const float TabStep = 208;

    [Authored] TabBar tabs;
    [Authored] WeekTasksButton weekTasksButton;
    [Authored] GameEventTaskView gameEventTaskView;
    [Authored] SceneObject weekTimer;
    [Authored] Label weekTimerText;
    readonly List<WeekTasksButton> weekTasksButtons = [];
    readonly List<GameEventTaskView> gameEventTaskViews = [];

    /// <summary>Asked for anew each time: another event may have begun.</summary>
    static GameEventInstance? Road => GameEventController.Instance.GameEventHolder.GameEventInstance;

    protected override void WhenCreated() => GameEventController.Instance.Attach(this);

    public override void Show()
    {
        if (Road is not { } road) return;
        base.Show();
        SetupWeekButtons(road);
        tabs.Open();
    }

    void SetupWeekButtons(GameEventInstance road)
    {
        var weeks = road.WeeklyTasks;
        while (weekTasksButtons.Count < weeks.Count) AddTab(weekTasksButtons.Count);
        for (var i = 0; i < weekTasksButtons.Count; i++)
        {
            weekTasksButtons[i].Object.SetActive(i < weeks.Count);
            if (i >= weeks.Count) continue;
            weekTasksButtons[i].Setup(weeks[i], i);
            weekTasksButtons[i].SetLocked(!weeks[i].Active);
        }
    }

    void AddTab(int week)
    {
        var tab = CreateItem(weekTasksButton);
        tab.Rect.AnchoredPosition += new Vector2(TabStep * week, 0);
        weekTasksButtons.Add(tab);
        tabs.Add(tab, () => SelectWeekTasks(week));
    }

    void SelectWeekTasks(int index)
    {
        if (Road?.WeeklyTasks.ElementAtOrDefault(index) is not { } week || Road.GameEvent.WeeklyTasks.Find(row => row.GetID() == week.GetID()) is not { } row) return;
        week.See();
        Fill(gameEventTaskView, gameEventTaskViews, row.GameTasks, (view, chain) => view.Setup(week, chain));
    }

    protected override void EachFrame()
    {
        var next = Road?.WeeklyTasks.FindIndex(week => week is { Active: false, Timer.Completed: false }) ?? -1;
        weekTimer.SetActive(next >= 0);
        if (next >= 0) weekTimerText.Text = LocalizationRepository.GetText("WeekTimerText", $"{next}", LocalizationController.Instance.LocalizeTime(Road!.WeeklyTasks[next].Timer!.Remaining));
    }

    [ObserverMethod]
    void OnGameEventWeekUnlocked(WeekGameEventTasksInstance week)
    {
        if (Object.Active && Road is { } road) SetupWeekButtons(road);
    }

    void OnTapClose() => Hide();
}
