namespace NSChat;

using NSChat.Model;
using NSCopperKettle.Repository;

public sealed class ChatRepository : JsonRepository<ChatRepository, Chat>
{
    protected override string JsonFile() => "Chat/Chat.json";
}
