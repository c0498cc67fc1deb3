namespace NSCodeReward.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSReward.Model;

/// <summary>A gift code; its id is what the player types.</summary>
public sealed class CodeReward : Model
{
    public string id = "";
    [Date] public string startDate = "", endDate = "";
    [KindOf<Reward>] public List<KeyStringPair> rewards = [];

    public override string GetID() => id;
    public bool Active => StartDate <= Now && EndDate > Now;
    public DateTime StartDate => StartEndDateModel.ParseUtc(startDate);
    public DateTime EndDate => StartEndDateModel.ParseUtc(endDate);
    public List<Reward> Rewards => [.. rewards.Select(pair => Property.CreateInstance<Reward>(pair)!)];

    static DateTime Now => TimerController.Instance.DateTimeNow;
}
