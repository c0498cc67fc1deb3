namespace NSReward.Model;

using NSCraft;

/// <summary>target number of slots; one is added at a time</summary>
public sealed class CraftSlotReward(string args) : Reward(args)
{
    readonly int targetSlotNumber = Arg<int>(args, 0);

    public override void ClaimWithoutInfo()
    {
        if (CraftController.Instance.Craft.SlotCount < targetSlotNumber) CraftController.Instance.UnlockCraftingSlot();
    }

    public override string GetSpriteId() => "CraftingSlot";
    public override int GetRewardAmount() => targetSlotNumber;
    public override string GetLocalizedName() => Text("CraftingSlot");
}
