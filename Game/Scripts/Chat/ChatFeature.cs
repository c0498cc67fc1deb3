namespace NSCopperKettle.Start;

using NSChat;

static class ChatFeature
{
    public static readonly Feature Main = new()
    {
        Controllers = [typeof(ChatController)],
    };
}
