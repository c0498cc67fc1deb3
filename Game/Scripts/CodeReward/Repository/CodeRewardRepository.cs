namespace NSCodeReward;

using NSCodeReward.Model;
using NSCopperKettle.Repository;

public sealed class CodeRewardRepository : JsonRepository<CodeRewardRepository, CodeReward>
{
    protected override string JsonFile() => "CodeReward/CodeReward.json";
}
