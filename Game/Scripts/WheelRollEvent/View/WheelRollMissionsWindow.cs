namespace NSWheelRollEvent.View;

using NSCopperKettle.Base;
using NSGameEvent.View;

/// <summary>Missions bring anchors.</summary>
public sealed class WheelRollMissionsWindow : UIView
{
    [Authored] WheelRollEventTaskView gameEventTaskView;
    readonly List<WheelRollEventTaskView> rows = [];

    public override void Show()
    {
        base.Show();
        ShowTasks();
    }

    public void ShowTasks()
    {
        if (WheelRollEventController.Instance.WheelRollEventHolder.WheelRollEventInstance is not { } week) return;
        Fill(gameEventTaskView, rows, week.WheelRollEvent.GameTasks, (row, chain) => row.Setup(week, chain));
    }

    void OnTapClose() => Hide();
}
