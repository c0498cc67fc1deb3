namespace NSDaily.Save;

using NSCopperKettle.Model;

/// <summary>Knows when the next day begins, also while the game is closed.</summary>
public sealed class DailyHolder
{
    [Saved] Timer? timer;

    public Timer? DailyTimer => timer;

    public void Reinstance()
    {
        if (timer is { Initialized: true }) timer.Resume(ContinueDay, TimerCompleted);
        else TimerCompleted();
    }

    void ContinueDay(TimeSpan remaining)
    {
        // Longer than until tomorrow only after a day when the clock ran ahead: the next days must not wait for that one.
        var tomorrow = TimerController.Instance.TimeToTomorrow;
        SetupTimer(remaining < tomorrow ? remaining : tomorrow);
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
