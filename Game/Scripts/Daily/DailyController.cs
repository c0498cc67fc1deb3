namespace NSDaily;

using NSCopperKettle.Base;
using NSCopperKettle.Save;
using NSDaily.Save;

/// <summary>Tells everybody when a new day begins: at midnight UTC, and at the first start after it.</summary>
public sealed class DailyController : MonoController<DailyController>
{
    public DailyHolder DailyHolder => Profile.Instance.ProfileData!.DailyHolder;

    protected override void WhenCreated() => GameController.Instance.Attach(this);

    public void NewDayStarted() => NotifyAll("OnNewDayStarted");
    public void SameDayStarted() => NotifyAll("OnSameDayStarted");

    [ObserverMethod] void OnGameStarted() => DailyHolder.Reinstance();
}
