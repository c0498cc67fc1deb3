namespace NSDateEvent.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSDateEvent.Save;

/// <summary>The way to the picnic, as long as there is one.</summary>
public sealed class DateEventButton : UIView
{
    [Authored] Label caption;
    [Authored] Dot dot;

    static DateEventInstance? Guests => DateEventController.Instance.DateEventHolder.ActiveDateEvent;

    protected override void WhenCreated()
    {
        DateEventController.Instance.Attach(this);
        dot.Ask(() => Sign.Red(Guests is { } guests && ((guests.IsDailyStoryReady && guests.CanPlayStory) || guests.CanGiveGift || guests.CanCollectRewards || guests.CanClaimMaxTokens)));
        Hide();
    }

    protected override void EachFrame()
    {
        if (Guests?.Timer is { Completed: false } timer) caption.SetLocalize(timer.Remaining);
    }

    [ObserverMethod] void OnDateEventStart(DateEventInstance instance) => Show();
    [ObserverMethod] void OnDateEventFinish(DateEventInstance instance) => Hide();

    void OnTap() => DateEventController.Instance.OpenDateEventPanel();
}
