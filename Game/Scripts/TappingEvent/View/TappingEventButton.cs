namespace NSTappingEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSTappingEvent.Save;

/// <summary>The way to the show, as long as there is one.</summary>
public sealed class TappingEventButton : UIView
{
    [Authored] Label timerText;
    [Authored] Dot notification;

    static TappingEventInstance? Running => TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent;

    protected override void WhenCreated()
    {
        TappingEventController.Instance.Attach(this);
        notification.Ask(() => Sign.Red(Running is { } show && (show.CanLevelUpIntimacy || show.UnlcaimedRewardsCount > 0)));
        Hide();
    }

    protected override void EachFrame()
    {
        if (Running?.Timer is { Completed: false } timer) timerText.SetLocalize(timer.Remaining);
    }

    [ObserverMethod] void OnTappingEventStart(TappingEventInstance instance) => Show();
    [ObserverMethod] void OnTappingEventFinish(TappingEventInstance instance) => Hide();

    void OnTap() => TappingEventController.Instance.OpenTappingEventPanel();
}
