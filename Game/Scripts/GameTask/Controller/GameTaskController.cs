namespace NSGameTask;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSCopperKettle.Repository;
using NSCopperKettle.Save;

public sealed class GameTaskController : MonoController<GameTaskController>
{
    public void OpenGameTaskPanel() => NotifyAll("OnOpenGameTaskPanel");
}
