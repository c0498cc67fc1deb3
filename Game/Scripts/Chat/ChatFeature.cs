namespace NSCopperKettle.Start;

using NSChat;

static class ChatFeature
{
    public static readonly Feature Main = new()
    {
        Tables = [typeof(ChatRepository), typeof(ChatSystemRepository)],
        Controllers = [typeof(ChatController)],
        Views = [(ScreenLayer.Panels, "ChatPanel")],
    };
}
