namespace NSGameTask;

using NSCopperKettle.Base;

public sealed class GameTaskController : MonoController<GameTaskController>
{
    public void OpenGameTaskPanel() => NotifyAll("OnOpenGameTaskPanel");
}
