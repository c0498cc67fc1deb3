namespace NSGameEvent.View;

using NSCopperKettle;
using NSCopperKettle.View;
using NSGameEvent.Save;

/// <summary>The tab of a week. The first one is called "Start".</summary>
public sealed class WeekTasksButton : OnOffButton
{
    [Authored] SceneObject lockIcon;
    [Authored] Dot notification;

    public void Setup(WeekGameEventTasksInstance week, int index)
    {
        notification.Ask(() => RoadSign.Of([week]));
        if (index == 0) Caption!.SetLocalize("RoadStart");
        else Caption!.SetLocalize("RoadWeek", $"{index}");
    }

    public void SetLocked(bool locked)
    {
        lockIcon.SetActive(locked);
        SetInteractable(!locked);
    }
}
