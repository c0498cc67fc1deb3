namespace NSQuest.View;

using NSCopperKettle.Base;
using NSQuest.Save;

/// <summary>The quest board: islands with their quests, and the parties that are on the way.</summary>
public sealed class QuestPanel : PanelView
{
    [Authored] QuestSlot questSlot;
    [Authored] SceneObject addSlot;
    readonly List<QuestSlot> questSlots = [];

    static Quests Quests => QuestController.Instance.Quests;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        QuestController.Instance.Attach(this);
    }

    /// <summary>The parties in the order in which they left, then the free ones.</summary>
    void ShowParties()
    {
        var runs = Quests.QuestRuns;
        Fill(questSlot, questSlots, Enumerable.Range(0, Math.Max(Quests.QuestSlotCount, runs.Count)), (slot, i) =>
        {
            if (i < runs.Count) slot.Setup(runs[i]);
            else slot.SetupFree();
        });
        addSlot.SetActive(!Quests.MaxSlotCount && runs.Count >= Quests.QuestSlotCount);
    }

    [ObserverMethod]
    void OnOpenQuestPanel()
    {
        Open();
        ShowParties();
    }

    [ObserverMethod] void OnQuestSlotAdded() => Refresh();
    [ObserverMethod] void OnStartQuest(QuestRun run) => Refresh();
    [ObserverMethod] void OnClaimQuestRun(QuestRun run) => Refresh();

    void Refresh()
    {
        if (IsOpen) ShowParties();
    }

    void OnTapBuyQuestSlot() => QuestController.Instance.OpenBuyQuestSlotWindow();
}
