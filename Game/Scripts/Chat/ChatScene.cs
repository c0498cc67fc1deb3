namespace NSCopperKettle.Start;

using NSChat;

static class ChatScene
{
    public static readonly FeatureScene Main = new()
    {
        Controllers = [typeof(ChatController)],
    };
}
