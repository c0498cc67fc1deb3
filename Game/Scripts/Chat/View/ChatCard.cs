namespace NSChat.View;

using NSChat.Model;
using NSChat.Save;
using NSCopperKettle.Base;
using NSCopperKettle.View;

/// <summary>Somebody who writes.</summary>
public sealed class ChatCard : UIView
{
    [Authored] Image selected, icon;
    [Authored] Label nameText;
    [Authored] Toggle bookmark;
    [Authored] Dot notification;
    [Authored] ScaleUI scaleUI;

    static ChatHolder Holder => ChatController.Instance.ChatHolder;

    public Chat Chat { get; private set; } = null!;

    protected override void WhenCreated()
    {
        ChatController.Instance.Attach(this);
        notification.Ask(() => Holder.GetChatInstance(Chat) is { } chat ? ChatSign.Of([chat]) : null);
    }

    public void Setup(Chat chat)
    {
        Chat = chat;
        icon.LoadSprite(chat.GetID());
        nameText.SetLocalize(chat.GetID());
        bookmark.SetWithoutNotify(Holder.IsBookmarked(chat.GetID()));
    }

    [ObserverMethod]
    void OnOpenChat(Chat chat)
    {
        selected.Sprite = Sprites.Find(chat == Chat ? "card-selected" : "card");
        scaleUI.Select(chat == Chat);
    }

    void OnTap() => ChatController.Instance.OpenChat(Chat);

    void OnToggleBookmark(bool isMarked)
    {
        if (isMarked) Holder.AddToBookmar(Chat.GetID());
        else Holder.RemoveFromBookmar(Chat.GetID());
    }
}
