namespace NSCopperKettle.View;

using NSBuilding;
using NSChat;
using NSCopperKettle.Base;
using NSCraft;
using NSDiary;
using NSGacha;
using NSGameTask;
using NSInventory;
using NSQuest;

/// <summary>The way into every feature from the shop.</summary>
public sealed class BottomMenu : MonoSingleton<BottomMenu>
{
    public void Show() => Object.SetActive(true);
    public void Hide() => Object.SetActive(false);

    protected override void WhenCreated() => UIController.Instance.Attach(this);

    [ObserverMethod] void OnShowMainScreen() => Show();
    [ObserverMethod] void OnHideBottomMenu() => Hide();

    void OnTapOpenCraftPanel() => OpenSoon.Try(CraftController.Instance.OpenCraftPanel);
    void OnTapOpenInventoryPanel() => OpenSoon.Try(InventoryController.Instance.OpenInventoryPanel);
    void OnTapOpenDesignMenu() => UIController.Instance.OpenDesignMenu();
    void OnTapOpenBuildingsPanel() => OpenSoon.Try(BuildingController.Instance.OpenBuildingsPanel);
    void OnTapQuest() => OpenSoon.Try(QuestController.Instance.OpenQuestPanel);
    void OnTapCharacters() => UIController.Instance.OpenCharactersPanel();
    void OnTapTask() => OpenSoon.Try(GameTaskController.Instance.OpenGameTaskPanel);
    void OnTapDiary() => OpenSoon.Try(DiaryController.Instance.OpenDiaryPanel);
    void OnTapGacha() => OpenSoon.Try(GachaController.Instance.OpenGachaPanel);
    void OnTapChat() => OpenSoon.Try(ChatController.Instance.OpenChatPanel);
}
