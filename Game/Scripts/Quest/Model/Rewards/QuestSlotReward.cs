namespace NSReward.Model;

using NSQuest;

/// <summary>target number of slots; one is added at a time</summary>
public sealed class QuestSlotReward(string args) : Reward(args)
{
    readonly int targetSlotNumber = Arg<int>(args, 0);

    public override void ClaimWithoutInfo()
    {
        if (QuestController.Instance.Quests.QuestSlotCount < targetSlotNumber) QuestController.Instance.UnlockQuestSlot();
    }

    public override string GetSpriteId() => "QuestSlot";
    public override int GetRewardAmount() => targetSlotNumber;
    public override string GetLocalizedName() => Text("QuestSlot");
}
