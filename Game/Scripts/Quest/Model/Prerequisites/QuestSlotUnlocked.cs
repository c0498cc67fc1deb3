namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.Repository;
using NSQuest;

/// <summary>count</summary>
public sealed class QuestSlotUnlocked : Prerequisite, IObserver
{
    readonly int requiredSlotCount;

    public QuestSlotUnlocked(string args) : base(args)
    {
        requiredSlotCount = IntArg(0);
        QuestController.Instance.Attach(this);
    }

    public override string RequiredText => LocalizationRepository.GetText("RequiresQuestSlot", "", $"{requiredSlotCount}");

    public override bool IsSatisfied() => QuestController.Instance.Quests.QuestSlotCount >= requiredSlotCount;

    [ObserverMethod] void OnQuestSlotAdded() => Test();

    void Test()
    {
        if (!IsSatisfied()) return;
        QuestController.Instance.Detach(this);
        Satisfied();
    }
}
