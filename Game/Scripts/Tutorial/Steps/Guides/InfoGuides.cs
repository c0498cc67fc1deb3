namespace NSTutorial.Model;

using NSBuilding;
using NSCopperKettle.Base;
using NSCraft;
using NSCustomer;
using NSCustomer.Save;
using NSDiary;
using NSDiary.Save;
using NSGameEvent;
using NSQuest;
using NSQuest.Save;

// The first visit to a feature. What there is to know stands in the library, so nobody is held up; a save only remembers who hasn't been there.

public sealed class BuyCraftingSlotInfo : TutorialStep
{
    public BuyCraftingSlotInfo() => Hear(CraftController.Instance);
    [ObserverMethod] void OnOpenUnlockCraftingSlots() => Complete();
}

public sealed class DiaryInfo : TutorialStep
{
    public DiaryInfo() => Hear(DiaryController.Instance);
    [ObserverMethod] void OnOpenGirlWindow(GirlInstance girl) => Complete();
}

public sealed class GameEventInfo : TutorialStep
{
    public GameEventInfo() => Hear(GameEventController.Instance);
    [ObserverMethod] void OnOpenGameEventPanel() => Complete();
}

public sealed class HagglingInfo : TutorialStep
{
    public HagglingInfo() => Hear(CustomerController.Instance);
    [ObserverMethod] void OnShowCustomerPanel(CustomerInstance customer) => Complete();
}

public sealed class QuestRewardInfo : TutorialStep
{
    public QuestRewardInfo() => Hear(QuestController.Instance);
    [ObserverMethod] void OnClaimQuestRun(QuestRun run) => Complete();
}

public sealed class TownInfo : TutorialStep
{
    public TownInfo() => Hear(BuildingController.Instance);
    [ObserverMethod] void OnOpenBuildingsPanel() => Complete();
}
