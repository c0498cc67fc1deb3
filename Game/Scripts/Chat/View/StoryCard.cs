namespace NSChat.View;

using NSChat.Model;
using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSGallery;
using NSGallery.View;

/// <summary>What she writes about: how far it has come, and the picture it leads to.</summary>
public sealed class StoryCard : UIView
{
    [Authored] Image selected;
    [Authored] GalleryPicture picture;
    [Authored] Label storyName, choisesText, photosCountText, missingText;
    [Authored] SceneObject completed, locked, stats;
    /// <summary>As dark as in the letter that sells a look at it.</summary>
    [Authored] SceneObject unseen;
    [Authored] ScaleUI scaleUI;
    Chat chat = null!;
    Story story = null!;
    bool isShown;

    protected override void WhenCreated() => ChatController.Instance.Attach(this);

    public void Setup(Chat chat, Story story)
    {
        (this.chat, this.story) = (chat, story);
        var instance = ChatController.Instance.ChatHolder.GetChatInstance(chat);
        var isOpen = instance?.IsStoryUnlocked(story) == true;
        var bits = story.Storybits;
        storyName.SetLocalize(story.GetID());
        picture.Object.SetActive(isOpen);
        picture.Setup(GalleryItemRepository.Instance.GetByID(bits.Find(bit => bit.IsPhoto)?.PhotoMessage!.Id)?.ThumbnailPath);
        locked.SetActive(!isOpen);
        stats.SetActive(isOpen);
        missingText.SetLocalize(() => story.UnsatisfiedPrerequisites.FirstOrDefault()?.RequiredText ?? "");
        ShowFrame();
        if (!isOpen) return;
        var (bought, photos) = (bits.FindAll(instance!.IsStorybitUnlocked), bits.FindAll(bit => bit.IsPhoto));
        completed.SetActive(bought.Count == bits.Count);
        choisesText.Text = $"{bought.Count}/{bits.Count}";
        var seen = photos.Count(instance.IsStorybitUnlocked);
        photosCountText.Text = $"{seen}/{photos.Count}";
        unseen.SetActive(seen < photos.Count);
    }

    void ShowFrame() => selected.Sprite = Sprites.Find(isShown ? "card-selected" : locked.ActiveSelf ? "card-locked" : "card");

    [ObserverMethod]
    void OnShowChatStory(Chat chat, Story story)
    {
        isShown = chat == this.chat && story == this.story;
        scaleUI.Select(isShown);
        ShowFrame();
    }

    [ObserverMethod]
    void OnUnlockChatStory(Story story)
    {
        if (story == this.story) Setup(chat, story);
    }

    [ObserverMethod]
    void OnUnlockStoryBit(Story story, Storybit storybit)
    {
        if (story == this.story) Setup(chat, story);
    }

    void OnTap() => ChatController.Instance.ShowChatStory(chat, story);
}
