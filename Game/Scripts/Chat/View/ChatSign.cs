namespace NSChat.View;

using NSChat.Save;
using NSCopperKettle.View;

/// <summary>Letters call to be read. An answer can wait.</summary>
static class ChatSign
{
    public static Sign? Of(IEnumerable<ChatInstance> chats) => Sign.Red(chats.Any(chat => chat.HasNewLetter)) ?? Sign.Teal(chats.Any(chat => chat.CanPlayStorybit));
}
