namespace NSReward.Model;

using NSConsumables.Model;
using NSCopperKettle.Model;
using NSInventory;

[Usage("consumable|amount", "Things to use on quests and heroines.")]
[Argument<ConsumableModel>(0)]
public sealed class ConsumableReward(string args) : Reward(args)
{
    readonly int amount = Arg<int>(args, 1);

    public override void ClaimWithoutInfo() => InventoryController.Instance.PutConsumable(ArgsArray[0], amount);
    public override string GetSpriteId() => ArgsArray[0];
    public override int GetRewardAmount() => amount;
    protected override string NameKey => ArgsArray[0];
}
