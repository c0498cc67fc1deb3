namespace NSGameEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSGameEvent.Save;

/// <summary>The way to the Long Road, as long as there is one.</summary>
public sealed class GameEventButton : TimedButton
{
    [Authored] Image icon;

    protected override Timer? Ends => GameEventController.Instance.GameEventHolder.GameEventInstance?.Timer;
    protected override Sign? Mark() => RoadSign.OfAll();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        GameEventController.Instance.Attach(this);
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
