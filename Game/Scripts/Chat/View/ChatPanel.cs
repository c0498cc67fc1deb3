namespace NSChat.View;

using NSChat.Model;
using NSChat.Save;
using NSCopperKettle.Base;
using NSGallery.Model;
using NSGallery.View;
using NSTutorial;

/// <summary>
/// Who writes, what about, and the letters. A newcomer finds one heroine with one story, until its picture has been seen.
/// </summary>
public sealed class ChatPanel : PanelView
{
    const string InfoLibraryEntryId = "Chat";

    [Authored] Label energyText;
    [Authored] ChatCard chatCard;
    [Authored] StoryCard storyCard;
    [Authored] Toggle toggle;
    [Authored] SceneObject infoButton, filter, nobodyMarked;
    [Authored] GalleryItemView galleryItemView;
    [Authored] RefillEnergy refillEnergy;
    readonly List<ChatCard> chatCards = [];
    readonly List<StoryCard> storyCards = [];

    static ChatHolder Holder => ChatController.Instance.ChatHolder;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ChatController.Instance.Attach(this);
        galleryItemView.Closed += EndIntroduction;
    }

    [ObserverMethod]
    void OnOpenChatPanel()
    {
        Open();
        // Left open by whoever was led back to the shop.
        refillEnergy.Hide();
        galleryItemView.Hide();
        // Whoever closed the game over the picture has seen it.
        if (!Holder.IsTutorialCompleted && ChatRepository.Instance.GetFirst() is { } first && Holder.GetChatInstance(first) is { } letters
            && first.Stories[0].Storybits.TrueForAll(letters.IsStorybitUnlocked)) Holder.TutorialCompleted();
        OnChatEnergyUpdated(Holder.Energy);
        infoButton.SetActive(Holder.IsTutorialCompleted);
        filter.SetActive(Holder.IsTutorialCompleted);
        ShowChats(toggle.IsOn);
        if (!Holder.IsTutorialCompleted && !TutorialController.Instance.TutorialLibraryHolder.IsRead(InfoLibraryEntryId)) OnTapInfo();
    }

    void ShowChats(bool isMarkedOnly)
    {
        var chats = ChatRepository.Instance.GetAll();
        var shown = !Holder.IsTutorialCompleted ? chats.Take(1) : chats.Where(chat => !isMarkedOnly || Holder.IsBookmarked(chat.GetID()));
        Fill(chatCard, chatCards, shown, (card, chat) => card.Setup(chat));
        nobodyMarked.SetActive(!shown.Any());
        if (shown.FirstOrDefault() is { } first) ChatController.Instance.OpenChat(first);
    }

    [ObserverMethod]
    void OnOpenChat(Chat chat)
    {
        var stories = chat.Stories;
        Fill(storyCard, storyCards, Holder.IsTutorialCompleted ? stories : stories.Take(1), (card, story) => card.Setup(chat, story));
        ChatController.Instance.ShowChatStory(chat, Current(chat));
    }

    /// <summary>The one that goes on, else the last one.</summary>
    static Story Current(Chat chat)
    {
        var instance = Holder.GetChatInstance(chat);
        var open = chat.Stories.FindAll(story => instance?.IsStoryUnlocked(story) == true);
        return open.Find(story => story.Storybits.Exists(bit => !instance!.IsStorybitUnlocked(bit))) ?? open.LastOrDefault() ?? chat.Stories[0];
    }

    [ObserverMethod] void OnChatEnergyUpdated(int energy) => energyText.Text = $"{energy}/{ChatSystemRepository.Instance.ChatSystem.MaxChatEnergy}";
    [ObserverMethod] void OnShowChatGalleryItem(GalleryItem item) => galleryItemView.Setup(item);

    void EndIntroduction()
    {
        if (Holder.IsTutorialCompleted) return;
        Holder.TutorialCompleted();
        ChatController.Instance.OpenChatPanel();
    }

    void OnToggleMarked(bool isMarkedOnly) => ShowChats(isMarkedOnly);
    void OnTapInfo() => TutorialController.Instance.ShowLibraryEntry(InfoLibraryEntryId);
    void OnTapRefill() => refillEnergy.Show();
}
