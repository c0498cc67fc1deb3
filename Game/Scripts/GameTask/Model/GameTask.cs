namespace NSGameTask.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>A task of an event or of the first steps.</summary>
[NamesKind<TaskKind>(nameof(gameTaskType), nameof(parameters))]
public sealed class GameTask : Model
{
    public string id = "", gameTaskType = "", parameters = "";
    [KindOf<Reward>] public KeyStringPair reward = null!;

    public override string GetID() => id;
    public string GameTaskType => gameTaskType;
    public string Parameters => parameters;
    public Reward Reward => Property.CreateInstance<Reward>(reward)!;
}
