namespace NSDiary.View;

using NSCopperKettle.Base;
using NSCopperKettle.View;
using NSDiary.Model;
using NSGallery;
using NSGallery.View;

/// <summary>A story of hers: with its picture when it can be read.</summary>
public sealed class StoryCard : UIView
{
    [Authored] Image face, icon;
    [Authored] GalleryPicture picture;
    [Authored] Label storyName, storyNote;
    [Authored] SceneObject active, inactive, read, readAgain;
    [Authored] Dot notifaction;
    Story story = null!;
    Action<Story>? tapAction;

    bool IsUnread => DiaryController.Instance.Girls.UnreadStories.Contains(story.GetID());

    protected override void WhenCreated()
    {
        DiaryController.Instance.Attach(this);
        notifaction.Ask(() => Sign.Red(IsUnread));
    }

    public void SetupUnlocked(Story story, Action<Story> play)
    {
        Setup(story, play, isTold: true);
        ShowWhetherNew();
    }

    public void SetupLocked(Story story, Action<Story> explain)
    {
        Setup(story, explain, isTold: false);
        storyNote.SetLocalize(() => story.UnsatisfiedPrerequisites.FirstOrDefault()?.RequiredText ?? "");
    }

    void Setup(Story story, Action<Story> tapAction, bool isTold)
    {
        (this.story, this.tapAction) = (story, tapAction);
        storyName.SetLocalize(story.GetID());
        face.Sprite = Sprites.Find(isTold ? "card" : "card-locked");
        var item = isTold ? GalleryItemRepository.Instance.GetByID(story.GetID()) : null;
        picture.Object.SetActive(isTold);
        picture.Setup(item?.ThumbnailPath);
        icon.Object.SetActive(isTold && item == null);
        icon.LoadSprite(story.Type);
        active.SetActive(isTold);
        inactive.SetActive(!isTold);
    }

    void ShowWhetherNew()
    {
        read.SetActive(IsUnread);
        readAgain.SetActive(!IsUnread);
        storyNote.SetLocalize(IsUnread ? "New" : "StoryKnown");
    }

    [ObserverMethod]
    void OnStoryRead(Story story)
    {
        if (Object.ActiveSelf && story == this.story) ShowWhetherNew();
    }

    void OnTap() => tapAction?.Invoke(story);
}
