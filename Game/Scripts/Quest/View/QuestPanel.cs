namespace NSQuest.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSQuest.Save;

/// <summary>The quest board: islands with their quests, and the parties that are on the way.</summary>
public sealed class QuestPanel : PanelView
{
    const string Music = "quest-map";

    [Authored] QuestSlot questSlot;
    [Authored] SceneObject addSlot, onQuests;
    readonly List<QuestSlot> questSlots = [];

    static Quests Quests => QuestController.Instance.Quests;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        QuestController.Instance.Attach(this);
        Dot.On(BottomMenu.Instance, "quests").Ask(() => Sign.Red(Quests.QuestRuns.Count(run => run.Completed)) ?? Sign.Teal(CanSend));
    }

    static bool CanSend => Quests.QuestRuns.Count < Quests.QuestSlotCount && Quests.QuestHeroes.InShop.Exists(hero => !hero.Resting);

    /// <summary>The parties in the order in which they left, then the free ones.</summary>
    void ShowParties()
    {
        var runs = Quests.QuestRuns;
        Fill(questSlot, questSlots, Enumerable.Range(0, Math.Max(Quests.QuestSlotCount, runs.Count)), (slot, i) =>
        {
            if (i < runs.Count) slot.Setup(runs[i]);
            else slot.SetupFree();
        });
        onQuests.SetActive(runs.Count > 0);
        addSlot.SetActive(!Quests.MaxSlotCount && runs.Count >= Quests.QuestSlotCount);
        OfferGreeting();
    }

    /// <summary>Whoever is back waits for an answer: Enter gives it.</summary>
    void OfferGreeting() =>
        Object.First<KeyWindow>()!.ConfirmButton = questSlots.Find(slot => slot is { Object.ActiveSelf: true, QuestRun.Completed: true })?.Require<Button>();

    [ObserverMethod]
    void OnOpenQuestPanel()
    {
        Open();
        ShowParties();
        SoundController.Instance.PlayMusic(Music);
    }

    [ObserverMethod]
    protected override void OnShowMainScreen()
    {
        base.OnShowMainScreen();
        SoundController.Instance.StopMusic(Music);
    }

    [ObserverMethod]
    void OnQuestsRunFinished(QuestRun run)
    {
        SoundController.Instance.PlaySound("PartyReturns");
        OfferGreeting();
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
