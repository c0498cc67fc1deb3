namespace NSCopperKettle.View;

using NSCopperKettle.Base;
using NSCraft;
using NSQuest;
using NSQuest.View;
using NSWorker;
using NSWorker.View;

/// <summary>Heroines and workers on two tabs.</summary>
public sealed class Characters : PanelView
{
    [Authored] HeroesPanel heroesPanel;
    [Authored] WorkersPanel workersPanel;
    [Authored] TabBar tabs;
    [Authored] OnOffButton heroesTab, workersTab;
    Action? onCloseAction;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        tabs.Add(heroesTab, heroesPanel);
        tabs.Add(workersTab, workersPanel);
        WorkerController.Instance.Attach(this);
        Dot.On(BottomMenu.Instance, "characters").Ask(() => Sign.Teal(IsHeroineCalling));
        Dot.On(tabs, "heroesTab").Ask(() => Sign.Teal(IsHeroineCalling));
        Dot.On(tabs, "workersTab").Ask(() => Sign.Teal(IsWorkerHeldBack));
    }

    /// <summary>Her workshop has to grow first.</summary>
    static bool IsWorkerHeldBack => WorkerController.Instance.Workers.WorkerInstances.Exists(worker => worker is { IsMaxLevelByBuilding: true, IsMaxLevel: false });

    static bool IsHeroineCalling => QuestController.Instance.Quests.QuestHeroes is var heroes && heroes.AllQuestHeroes.Exists(heroes.IsCalling);

    [ObserverMethod]
    void OnOpenCharactersPanel()
    {
        onCloseAction = null;
        Open();
        tabs.Open();
    }

    /// <summary>Whoever goes somewhere else from here doesn't want to go on crafting.</summary>
    [ObserverMethod]
    protected override void OnShowMainScreen()
    {
        onCloseAction = null;
        base.OnShowMainScreen();
    }

    public void OnTapHeroes() => tabs.Open(heroesTab);

    protected override void OnTapClose()
    {
        var action = onCloseAction;
        onCloseAction = null;
        base.OnTapClose();
        action?.Invoke();
    }

    /// <summary>A recipe needs a worker: the player sees her, and then goes on crafting.</summary>
    [ObserverMethod]
    void OnShowRequiredWorkerPanel()
    {
        UIController.Instance.ShowMainScreen();
        Open();
        tabs.Open(workersTab);
        onCloseAction = CraftController.Instance.OpenCraftPanel;
    }
}
