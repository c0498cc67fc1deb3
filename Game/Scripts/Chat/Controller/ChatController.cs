namespace NSChat;

using NSCopperKettle.Base;

public sealed class ChatController : MonoController<ChatController>
{
    public void OpenChatPanel() => NotifyAll("OnOpenChatPanel");
}
