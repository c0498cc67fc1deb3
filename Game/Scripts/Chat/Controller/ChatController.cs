namespace NSChat;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class ChatController : MonoController<ChatController>
{
    public void OpenChatPanel() => NotifyAll("OnOpenChatPanel");
}
