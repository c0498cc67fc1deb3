namespace NSReward.Model;

using NSCopperKettle.Model;
using NSTappingEvent;
using NSTappingEvent.Model;

[Usage("light show|amount", "Applause for the light show.")]
[Argument<TappingEvent>(0)]
public sealed class TappingEventIntimacy(string args) : Reward(args)
{
    readonly int amount = Arg<int>(args, 1);

    public override void ClaimWithoutInfo() => TappingEventController.Instance.IntimacyIncreased(ArgsArray[0], amount);
    public override string GetSpriteId() => "TappingEventIntimacy";
    public override int GetRewardAmount() => amount;
    public override string GetLocalizedName() => Text("TappingEventIntimacy");
}
