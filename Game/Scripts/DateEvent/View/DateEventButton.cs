namespace NSDateEvent.View;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;
using NSDateEvent.Save;

/// <summary>The way to the picnic, as long as there is one.</summary>
public sealed class DateEventButton : TimedButton
{
    static DateEventInstance? Guests => DateEventController.Instance.DateEventHolder.ActiveDateEvent;

    protected override Timer? Ends => Guests?.Timer;
    protected override Sign? Mark() => Guests is not { } guests ? null
        : Sign.Red((guests.IsDailyStoryReady && guests.CanPlayStory) || guests.CanCollectRewards || (guests.CanClaimMaxTokens && !guests.IsFriendForGood)) ?? Sign.Teal(guests.CanGiveGift);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        DateEventController.Instance.Attach(this);
    }

    [ObserverMethod] void OnDateEventStart(DateEventInstance instance) => Show();
    [ObserverMethod] void OnDateEventFinish(DateEventInstance instance) => Hide();

    void OnTap() => DateEventController.Instance.OpenDateEventPanel();
}
