namespace NSChat;

using NSChat.Model;
using NSCopperKettle.Repository;

public sealed class ChatSystemRepository : JsonRepository<ChatSystemRepository, ChatSystem>
{
    protected override string JsonFile() => "Chat/ChatSystem.json";

    public ChatSystem ChatSystem => GetFirst()!;
}
