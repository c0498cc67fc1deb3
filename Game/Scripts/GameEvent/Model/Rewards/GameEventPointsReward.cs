namespace NSReward.Model;

using NSCopperKettle.Model;
using NSGameEvent;

[Usage("points", "Miles on the Long Road; without it they are lost.")]
public sealed class GameEventPointsReward(string args) : Reward(args)
{
    readonly int points = Arg<int>(args, 0);

    static string EventId => GameEventController.Instance.GameEventHolder.GameEventInstance?.GetID() ?? "";

    public override void ClaimWithoutInfo()
    {
        if (EventId.Length > 0) GameEventController.Instance.AddEventPoints(points);
        else Log.Warning("[GameEventPointsReward] No event runs; the points have no owner.");
    }

    public override void Claim() => ClaimWithoutInfo();
    public override string GetSpriteId() => EventId;
    public override int GetRewardAmount() => points;
    protected override string NameKey => EventId;
}
