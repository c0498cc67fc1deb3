namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSQuest;

[Usage("number", "Can send out so many parties.")]
public sealed class QuestSlotUnlocked(string args) : Prerequisite<QuestController>(args)
{
    readonly int requiredSlotCount = Arg<int>(args, 0);

    public override string RequiredText => LocalizationRepository.GetText("RequiresQuestSlot", "", $"{requiredSlotCount}");

    public override bool IsSatisfied() => QuestController.Instance.Quests.QuestSlotCount >= requiredSlotCount;

    [ObserverMethod] void OnQuestSlotAdded() => Test();
}
