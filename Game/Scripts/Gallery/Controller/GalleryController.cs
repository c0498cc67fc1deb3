namespace NSGallery;

using NSChat;
using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSDiary;
using NSGallery.Model;
using NSGallery.Save;
using NSTappingEvent;

/// <summary>Pictures are earned elsewhere: with stories, letters and shows. Here they hang.</summary>
public sealed class GalleryController : MonoController<GalleryController>
{
    const string Act = "TappingAnimation";

    public GalleryHolder GalleryHolder => Profile.Instance.ProfileData!.GalleryHolder;
    public void OpenGallery() => NotifyAll("OnOpenGallery");

    public void AddGalleryItem(string galleryItemId)
    {
        GalleryHolder.AddGalleryItem(galleryItemId);
        NotifyAll("OnAddGalleryItem", galleryItemId);
    }

    public bool IsUnlocked(GalleryItem item) =>
        (item.Type == Act && TappingEventController.Instance.TappingEventHolder.TappingEvents.Exists(show => show.UnlockedAnimations.Contains(item.GetID())))
        || IsStoryTold(item.GetID()) || IsLetterBought(item.GetID()) || GalleryHolder.GalleryItems.Contains(item.GetID());

    static bool IsStoryTold(string id) =>
        DiaryController.Instance.Girls.GirlInstances.SelectMany(girl => girl.Girl.Stories).FirstOrDefault(story => story.GetID() == id)?.CanUnlock == true;

    static bool IsLetterBought(string id) => ChatController.Instance.ChatHolder.ChatInstances.Exists(chat =>
        chat.Chat.Stories.SelectMany(story => story.Storybits).Any(bit => bit.IsPhoto && bit.PhotoMessage!.Id == id && chat.IsStorybitUnlocked(bit)));
}
