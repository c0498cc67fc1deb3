namespace NSGameEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSGameEvent.Save;

/// <summary>The way to the Long Road, as long as there is one.</summary>
public sealed class GameEventButton : UIView
{
    [Authored] Image icon;
    [Authored] Label timerText;
    [Authored] Dot notification;

    protected override void WhenCreated()
    {
        GameEventController.Instance.Attach(this);
        notification.Ask(RoadSign.OfAll);
        Hide();
    }

    protected override void EachFrame()
    {
        if (GameEventController.Instance.GameEventHolder.GameEventInstance?.Timer is { Completed: false } timer) timerText.SetLocalize(timer.Remaining);
    }

    [ObserverMethod]
    void OnGameEventStart(GameEventInstance instance)
    {
        Show();
        icon.LoadSprite(instance.GetID() + "_Icon");
    }

    [ObserverMethod] void OnGameEventFinish(GameEventInstance instance) => Hide();

    void OnTap() => GameEventController.Instance.OpenGameEventPanel();
}
