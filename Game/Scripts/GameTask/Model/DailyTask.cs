namespace NSGameTask.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>A task of a board. Whoever began it keeps it as it was, also when the table changes.</summary>
[NamesKind<TaskKind>(nameof(gameTaskType), nameof(parameters))]
public sealed class DailyTask : Model
{
    public string id = "", gameTaskType = "", parameters = "";
    [KindOf<Reward>] public KeyStringPair[] rewards = [];

    public override string GetID() => id;
    public string GameTaskType => gameTaskType;
    public string Parameters => parameters;
    public List<Reward> Rewards => [.. rewards.Select(pair => Property.CreateInstance<Reward>(pair)!)];

    /// <summary>Gives them all without a window of their own, and returns what was given.</summary>
    public List<Reward> ClaimRewards()
    {
        var given = Rewards;
        Reward.ClaimAllWithoutInfo(given);
        return given;
    }
}
