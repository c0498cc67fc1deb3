namespace NSChat;

using NSChat.Model;
using NSChat.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Save;
using NSGallery.Model;

public sealed class ChatController : MonoController<ChatController>
{
    public ChatHolder ChatHolder => Profile.Instance.ProfileData!.ChatHolder;

    public void OpenChatPanel() => NotifyAll("OnOpenChatPanel");
    public void OpenChat(Chat chat) => NotifyAll("OnOpenChat", chat);
    public void ShowChatStory(Chat chat, Story story) => NotifyAll("OnShowChatStory", chat, story);
    public void ShowChatGalleryItem(GalleryItem item) => NotifyAll("OnShowChatGalleryItem", item);
    public void ChatEnergyUpdated(int energy) => NotifyAll("OnChatEnergyUpdated", energy);
    public void UnlockStory(Story story) => NotifyAll("OnUnlockChatStory", story);
    public void UnlockStoryBit(Story story, Storybit storybit) => NotifyAll("OnUnlockStoryBit", story, storybit);

    public void BuyStorybit(Chat chat, Story story, Storybit storybit, string playersChoice, string emoji) { }
    public void RefillEnergy(Crystal price) { }

    public void StoryBitPlayed(Storybit storybit)
    {
        ChatHolder.SetStorybitPlayed(storybit);
        NotifyAll("OnStoryBitPlayed", storybit);
    }
}
