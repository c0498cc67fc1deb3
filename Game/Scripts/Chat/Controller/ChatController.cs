namespace NSChat;

using NSChat.Model;
using NSChat.Save;
using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;
using NSCopperKettle.View;
using NSGallery;
using NSGallery.Model;

public sealed class ChatController : MonoController<ChatController>
{
    protected override void WhenCreated() => GameController.Instance.Attach(this);

    [ObserverMethod]
    void OnInitializeControllers()
    {
        ChatHolder.Reinstance();
        NotifyAll("OnChatHolderReinstance");
    }

    public ChatHolder ChatHolder => Profile.Instance.ProfileData!.ChatHolder;

    public void OpenChatPanel() => NotifyAll("OnOpenChatPanel");
    public void OpenChat(Chat chat) => NotifyAll("OnOpenChat", chat);
    public void ShowChatStory(Chat chat, Story story) => NotifyAll("OnShowChatStory", chat, story);
    public void ShowChatGalleryItem(GalleryItem item) => NotifyAll("OnShowChatGalleryItem", item);
    public void ChatEnergyUpdated(int energy) => NotifyAll("OnChatEnergyUpdated", energy);
    public void UnlockStory(Story story) => NotifyAll("OnUnlockChatStory", story);
    public void UnlockStoryBit(Story story, Storybit storybit) => NotifyAll("OnUnlockStoryBit", story, storybit);

    /// <summary>What so many are called.</summary>
    public static string Letters(int count) => LocalizationRepository.GetText("ChatEnergy", $"{count}");

    /// <summary>Sends an answer, or opens a picture she sent.</summary>
    public void BuyStorybit(Chat chat, Story story, Storybit storybit, string playersChoice, string emoji)
    {
        if (ChatHolder.GetChatInstance(chat) is not { } instance || instance.IsStorybitUnlocked(storybit)) return;
        var missing = storybit.EnergyPrice - ChatHolder.Energy;
        if (missing > 0)
        {
            InfoText.Instance.Refuse(LocalizationRepository.GetText("MissingAmount", $"{missing}", Letters(missing)), "icon-letter");
            return;
        }
        ChatHolder.TakeEnergy(storybit.EnergyPrice);
        ChatEnergyUpdated(ChatHolder.Energy);
        instance.UnlockStorybit(story, storybit, playersChoice);
        if (emoji.Length > 0) instance.SetEmoji(storybit.GetID(), emoji);
        SoundController.Instance.PlaySound("LetterSent");
        NotifyAll("OnBuyStorybit");
        if (storybit.IsPhoto && GalleryItemRepository.Instance.GetByID(storybit.PhotoMessage!.Id) is { } picture) ShowChatGalleryItem(picture);
    }

    public void RefillEnergy(Crystal price)
    {
        if (!CurrenciesController.Instance.Take(price, this)) return;
        ChatHolder.RefillEnergy();
        ChatEnergyUpdated(ChatHolder.Energy);
        NotifyAll("OnRefillChatEnergy");
    }

    public void StoryBitPlayed(Storybit storybit)
    {
        ChatHolder.SetStorybitPlayed(storybit);
        NotifyAll("OnStoryBitPlayed", storybit);
    }
}
