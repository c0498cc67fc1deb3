namespace NSTappingEvent.View;

using NSCopperKettle.Base;

/// <summary>What every act brings.</summary>
public sealed class RewardsWindow : UIView
{
    [Authored] TappingEventRewardCard tappingEventRewardCard;
    readonly List<TappingEventRewardCard> tappingEventRewardCards = [];

    public override void Show()
    {
        base.Show();
        if (TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent is not { } show) return;
        Fill(tappingEventRewardCard, tappingEventRewardCards, show.TappingEvent.PleasureLevels, (card, act) => card.Setup(act, show));
    }
}
