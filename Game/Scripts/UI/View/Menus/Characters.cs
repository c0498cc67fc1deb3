namespace NSCopperKettle.View;

using NSBuilding;
using NSCopperKettle.Base;
using NSCraft;
using NSInventory;
using NSQuest;
using NSQuest.View;
using NSWorker;
using NSWorker.View;

/// <summary>Heroines and workers on two tabs; it opens on the one that was open last.</summary>
public sealed class Characters : UIView
{
    [Authored] SceneObject content;
    [Authored] HeroesPanel heroesPanel;
    [Authored] WorkersPanel workersPanel;
    [Authored] List<SceneObject> heroNotifications = [];
    [Authored] TabBar tabs;
    [Authored] OnOffButton heroesTab, workersTab;
    Action defaultPanel = null!;
    Action? onCloseAction;

    protected override void WhenCreated()
    {
        defaultPanel = OnTapHeroes;
        heroesTab.SetupTapAction(OnTapHeroes);
        workersTab.SetupTapAction(OnTapWorkers);
        UIController.Instance.Attach(this);
        WorkerController.Instance.Attach(this);
        GameController.Instance.Attach(this);
        BuildingController.Instance.Attach(this);
        QuestController.Instance.Attach(this);
        InventoryController.Instance.Attach(this);
    }

    void OnTapHeroes()
    {
        heroesPanel.Show();
        workersPanel.Hide();
        tabs.Select(heroesTab);
        defaultPanel = OnTapHeroes;
    }

    void OnTapWorkers()
    {
        heroesPanel.Hide();
        workersPanel.Show();
        tabs.Select(workersTab);
        defaultPanel = OnTapWorkers;
    }

    [ObserverMethod]
    void OnOpenCharactersPanel()
    {
        content.SetActive(true);
        defaultPanel();
    }

    [ObserverMethod] void OnShowMainScreen() => content.SetActive(false);

    void OnTapClose()
    {
        var action = onCloseAction;
        onCloseAction = null;
        action?.Invoke();
        content.SetActive(false);
    }

    /// <summary>A recipe needs a worker: the player sees her, and then goes on crafting.</summary>
    [ObserverMethod]
    void OnShowRequiredWorkerPanel()
    {
        UIController.Instance.ShowMainScreen();
        content.SetActive(true);
        OnTapWorkers();
        onCloseAction = CraftController.Instance.OpenCraftPanel;
    }

    // ---- the red dot of the heroines

    void RefreshDots()
    {
        var heroes = QuestController.Instance.Quests.QuestHeroes;
        var shown = heroes.InShop.Any(h => h.CanUnlockNextSkill || h.CanUpgradeEquipment) || heroes.UnseenReadyToBuyHeroes.Count > 0;
        foreach (var dot in heroNotifications) dot.SetActive(shown);
        BottomMenu.Instance.ShowDot("characters", shown);
    }

    [ObserverMethod] void OnGameStarted() => RefreshDots();
    [ObserverMethod] void OnWorkerLevelUp(object worker) => RefreshDots();
    [ObserverMethod] void OnBuildingLevelUp(object building) => RefreshDots();
    [ObserverMethod] void OnQuestHeroAddShards(object hero) => RefreshDots();
    [ObserverMethod] void OnUnlockSkill(object hero, object skill) => RefreshDots();
    [ObserverMethod] void OnBuyHero(object hero) => RefreshDots();
    [ObserverMethod] void OnClaimQuestRun(object run) => RefreshDots();
    [ObserverMethod] void OnStartQuest(object run) => RefreshDots();
    [ObserverMethod] void OnReadyToBuyHeroSeen(object hero) => RefreshDots();
    [ObserverMethod] void OnPutCraftedItems(object item, long amount) => RefreshDots();
    [ObserverMethod] void OnTakeCraftedItems(object item, long amount) => RefreshDots();
}
