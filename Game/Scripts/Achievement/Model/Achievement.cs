namespace NSAchievement.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>One tier of a chain.</summary>
public sealed class Achievement : Model
{
    /// <summary>As a target: everything there is.</summary>
    public const long TargetAll = -1;

    public string id = "", chainId = "";
    public int tier;
    public string tarvoApiName = "", stat = "";
    [AtLeast(TargetAll)] public long target;
    [SpriteId] public string iconId = "";
    [KindOf<Reward>] public List<KeyStringPair> rewards = [];

    public override string GetID() => id;
    public string NameKey => $"Achievement_{id}";
    public string DescriptionKey => $"Achievement_Desc_{chainId}";
    public List<Reward> Rewards => [.. rewards.Select(pair => Property.CreateInstance<Reward>(pair)!)];
    public bool TryGetStat(out AchievementStat found) => Enum.TryParse(stat, out found) && Enum.IsDefined(found) && found.ToString() == stat;
}
