namespace NSGameTask.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Model;

/// <summary>A board of tasks whose tokens fill a row of chests.</summary>
public sealed class GameTaskGroup : Model
{
    public string id = "", tokenId = "";
    public RewardsOnLevel[] chestRewards = [];
    public DailyTask[] tasks = [];

    public override string GetID() => id;
    public string TokenId => tokenId;
    public List<RewardsOnLevel> ChestRewards => [.. chestRewards];
    public List<DailyTask> Tasks => [.. tasks];
}
