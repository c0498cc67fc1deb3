namespace NSReward.Model;

using NSCopperKettle.Model;
using NSCraft;

[Usage("number", "One more place at the workbench, until there are so many.")]
public sealed class CraftSlotReward(string args) : Reward(args)
{
    readonly int targetSlotNumber = Arg<int>(args, 0);

    public override void ClaimWithoutInfo()
    {
        if (CraftController.Instance.Craft.SlotCount < targetSlotNumber) CraftController.Instance.UnlockCraftingSlot();
    }

    public override string GetSpriteId() => "CraftingSlot";
    public override int GetRewardAmount() => targetSlotNumber;
    protected override string NameKey => "CraftingSlot";
}
