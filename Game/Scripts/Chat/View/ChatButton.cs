namespace NSChat.View;

using NSCopperKettle;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.View;

/// <summary>Locks the chat's button until heroines write, and calls when they have.</summary>
public sealed class ChatButton : View
{
    static int OpeningLevel => ChatSystemRepository.Instance.ChatSystem.MerchantLevel;

    protected override void WhenStarted()
    {
        Dot.On(BottomMenu.Instance, "chat").Ask(() => ChatSign.Of(ChatController.Instance.ChatHolder.ChatInstances));
        if (PlayerLevelController.Instance.CurrentLevel >= OpeningLevel) return;
        Require<Button>().Interactable = false;
        Require<MenuButton>().ShowLevel(OpeningLevel);
        PlayerLevelController.Instance.Attach(this);
    }

    [ObserverMethod]
    void OnLevelUp(PlayerLevel level)
    {
        if (level.LevelNumber < OpeningLevel) return;
        Require<Button>().Interactable = true;
        PlayerLevelController.Instance.Detach(this);
    }
}
