namespace NSGameEvent.View;

using NSCopperKettle;
using NSCopperKettle.View;
using NSGameEvent.Save;

/// <summary>The tab of a week. The first one is called "Start".</summary>
public sealed class WeekTasksButton : OnOffButton
{
    [Authored] SceneObject lockIcon;
    [Authored] Label weekText;
    [Authored] Dot notification;

    public void Setup(WeekGameEventTasksInstance week, int index)
    {
        notification.Ask(() => RoadSign.Of([week]));
        if (index == 0) weekText.SetLocalize("RoadStart");
        else weekText.SetLocalize("RoadWeek", $"{index}");
    }

    public void SetLocked(bool locked)
    {
        lockIcon.SetActive(locked);
        SetInteractable(!locked);
    }
}
