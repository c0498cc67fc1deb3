namespace NSGameEvent;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSGameEvent.Save;

public sealed class GameEventController : MonoController<GameEventController>
{
    public GameEventHolder GameEventHolder => Profile.Instance.ProfileData!.GameEventHolder;
    public void AddEventPoints(int points) => NotifyAll("OnAddEventPoints");
}
