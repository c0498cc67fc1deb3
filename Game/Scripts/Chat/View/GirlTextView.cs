namespace NSChat.View;

using NSChat.Model;
using NSChat.Save;
using NSCopperKettle.Base;
using NSGallery;
using NSGallery.Model;
using NSGallery.View;

/// <summary>A message or a picture of hers. The player can set a small face on it.</summary>
public sealed class GirlTextView : UIView
{
    [Authored] Label messageText;
    [Authored] GalleryPicture thumbnail;
    [Authored] Image emojiFace;
    [Authored] SceneObject photo, chooseEmoji, emoji, picker, emojiItem;
    readonly List<SceneObject> emojiItems = [];
    ChatInstance chat = null!;
    Message message = null!;
    GalleryItem? galleryItem;

    public void Setup(ChatInstance chat, Message message)
    {
        galleryItem = null;
        messageText.SetLocalize(message.Id);
        ShowEmoji(chat, message);
    }

    public void SetupPhoto(ChatInstance chat, Message message)
    {
        galleryItem = GalleryItemRepository.Instance.GetByID(message.Id);
        thumbnail.Setup(galleryItem?.ThumbnailPath);
        ShowEmoji(chat, message);
    }

    void ShowEmoji(ChatInstance chat, Message message)
    {
        (this.chat, this.message) = (chat, message);
        messageText.Object.SetActive(galleryItem == null);
        photo.SetActive(galleryItem != null);
        picker.SetActive(false);
        var set = chat.GetEmoji(message.Id);
        emoji.SetActive(set != null);
        if (set != null) emojiFace.LoadSprite(set);
        chooseEmoji.SetActive(set == null && message.Emojis.Count > 0);
    }

    void OnTapChooseEmoji()
    {
        Object.InParents<ChatStoryView>()!.MakeRoom();
        picker.SetActive(!picker.ActiveSelf);
        foreach (var item in emojiItems) item.SetActive(false);
        foreach (var id in message.Emojis)
        {
            var item = GetOrCreateItem(emojiItem, emojiItems);
            item.SetActive(true);
            item.Name = id;
            item.Find("emojiPicture")!.Require<Image>().LoadSprite(id);
        }
    }

    void OnTapEmoji(SceneObject item)
    {
        chat.SetEmoji(message.Id, item.Name);
        ShowEmoji(chat, message);
    }

    void OnTapRemoveEmoji()
    {
        chat.RemoveEmoji(message.Id);
        ShowEmoji(chat, message);
    }

    void OnTapPhoto()
    {
        if (galleryItem != null) ChatController.Instance.ShowChatGalleryItem(galleryItem);
    }
}
