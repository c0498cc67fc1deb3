namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSQuest;

/// <summary>count</summary>
public sealed class QuestSlotUnlocked : Prerequisite<QuestController>
{
    readonly int requiredSlotCount;

    public QuestSlotUnlocked(string args) : base(args) => requiredSlotCount = IntArg(0);

    public override string RequiredText => LocalizationRepository.GetText("RequiresQuestSlot", "", $"{requiredSlotCount}");

    public override bool IsSatisfied() => QuestController.Instance.Quests.QuestSlotCount >= requiredSlotCount;

    [ObserverMethod] void OnQuestSlotAdded() => Test();
}
