namespace NSReward.Model;

using NSCraft;

/// <summary>target number of slots; one is added at a time</summary>
public sealed class CraftSlotReward(string args) : Reward(args)
{
    readonly int targetSlotNumber = int.Parse(args.Split('|')[0]);

    public override void ClaimWithoutInfo()
    {
        var owned = CraftController.Instance.Craft;
        if (owned.SlotCount >= targetSlotNumber) return;
        owned.AddSlotCount();
        CraftController.Instance.NotifyAll("OnAddCraftingSlot");
    }

    public override void Claim() => ClaimAndShow();
    public override string GetSpriteId() => "CraftingSlot";
    public override int GetRewardAmount() => targetSlotNumber;
    public override string GetLocalizedName() => Text("CraftingSlot");
}
