namespace NSTappingEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSTappingEvent.Save;

/// <summary>The way to the show, as long as there is one.</summary>
public sealed class TappingEventButton : TimedButton
{
    static TappingEventInstance? Running => TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent;

    protected override Timer? Ends => Running?.Timer;
    protected override Sign? Mark() => Sign.Red(Running is { } show && (show.CanLevelUpIntimacy || show.UnlcaimedRewardsCount > 0));

    protected override void WhenCreated()
    {
        base.WhenCreated();
        TappingEventController.Instance.Attach(this);
    }

    [ObserverMethod] void OnTappingEventStart(TappingEventInstance instance) => Show();
    [ObserverMethod] void OnTappingEventFinish(TappingEventInstance instance) => Hide();

    void OnTap() => TappingEventController.Instance.OpenTappingEventPanel();
}
