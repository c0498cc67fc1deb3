namespace NSChat;

using NSCopperKettle.Repository;
using NSChat.Model;

public sealed class ChatRepository : JsonRepository<ChatRepository, Chat>
{
    protected override string JsonFile() => "Chat/Chat.json";
}
