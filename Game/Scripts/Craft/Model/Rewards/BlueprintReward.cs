namespace NSReward.Model;

using NSCopperKettle.Model;
using NSCraft;
using NSCraft.Model;

[Usage("blueprint", "A blueprint that can be crafted at once.")]
[Argument<Blueprint>(0)]
public sealed class BlueprintReward(string args) : Reward(args)
{
    public string BlueprintId => ArgsArray[0];

    public override void ClaimWithoutInfo() => CraftController.Instance.DiscoverBlueprint(BlueprintId);
    public override void Claim() => ClaimWithoutInfo();
    public override string GetSpriteId() => BlueprintId;
    public override int GetRewardAmount() => 1;
    protected override string NameKey => BlueprintId;
}
