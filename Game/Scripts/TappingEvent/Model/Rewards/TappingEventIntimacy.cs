namespace NSReward.Model;

using NSCopperKettle.Model;
using NSTappingEvent;
using NSTappingEvent.Model;
using NSTappingEvent.Save;

[Usage("light show|amount", "Friendship at the light show.")]
[Argument<TappingEvent>(0)]
public sealed class TappingEventIntimacy(string args) : Reward(args)
{
    readonly int amount = Arg<int>(args, 1);

    static TappingEventInstance? Running =>
        TappingEventController.Instance.TappingEventHolder.ActiveTappingEvent is { HasRow: true, TappingEvent.Active: true } running ? running : null;

    /// <summary>Nobody hears applause after a show: what arrives too late is for the next one.</summary>
    public override bool CanClaim => Running != null;
    public override void ClaimWithoutInfo() => TappingEventController.Instance.IntimacyIncreased(Running?.GetID() ?? ArgsArray[0], amount);
    public override string GetSpriteId() => "TappingEventIntimacy";
    public override int GetRewardAmount() => amount;
    protected override string NameKey => "TappingEventIntimacy";
}
