namespace NSReward.Model;

using NSQuest;

/// <summary>target number of slots; one is added at a time</summary>
public sealed class QuestSlotReward(string args) : Reward(args)
{
    readonly int targetSlotNumber = int.Parse(args.Split('|')[0]);

    public override void ClaimWithoutInfo()
    {
        var owned = QuestController.Instance.Quests;
        if (owned.QuestSlotCount >= targetSlotNumber) return;
        owned.AddQuestSlot();
        QuestController.Instance.NotifyAll("OnQuestSlotAdded");
    }

    public override void Claim() => ClaimAndShow();
    public override string GetSpriteId() => "QuestSlot";
    public override int GetRewardAmount() => targetSlotNumber;
    public override string GetLocalizedName() => Text("QuestSlot");
}
