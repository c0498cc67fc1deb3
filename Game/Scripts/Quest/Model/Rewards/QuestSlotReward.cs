namespace NSReward.Model;

using NSCopperKettle.Model;
using NSQuest;

[Usage("number", "One more party on quests, until there are so many.")]
public sealed class QuestSlotReward(string args) : Reward(args)
{
    readonly int targetSlotNumber = Arg<int>(args, 0);

    public override void ClaimWithoutInfo()
    {
        if (QuestController.Instance.Quests.QuestSlotCount < targetSlotNumber) QuestController.Instance.UnlockQuestSlot();
    }

    public override string GetSpriteId() => "QuestSlot";
    public override int GetRewardAmount() => targetSlotNumber;
    protected override string NameKey => "QuestSlot";
}
