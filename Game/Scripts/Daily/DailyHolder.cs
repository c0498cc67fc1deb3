namespace NSDaily.Save;

using NSCopperKettle.Model;

/// <summary>Knows when the next day begins, also while the game is closed.</summary>
public sealed class DailyHolder
{
    [Saved, Dated] Timer? timer;

    public Timer? DailyTimer => timer;

    public void Reinstance()
    {
        if (timer is { Initialized: true }) timer.Resume(ContinueDay, TimerCompleted, TimerController.Instance.TimeToTomorrow);
        else TimerCompleted();
    }

    void ContinueDay(TimeSpan remaining)
    {
        SetupTimer(remaining);
        DailyController.Instance.SameDayStarted();
    }

    public void SetupTimer(TimeSpan time)
    {
        timer = Timer.For(time);
        timer.Task!.Then(TimerCompleted);
    }

    public void TimerCompleted()
    {
        DailyController.Instance.NewDayStarted();
        SetupTimer(TimerController.Instance.TimeToTomorrow);
    }
}
