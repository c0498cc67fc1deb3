namespace NSDaily.Save;

using NSCopperKettle.Model;

/// <summary>Knows when the next day begins, also while the game is closed.</summary>
public sealed class DailyHolder
{
    [Saved] Timer? timer;

    public Timer? DailyTimer => timer;

    public void Reinstance()
    {
        // The remaining time is read before the timer is cancelled, which would end it.
        var remaining = timer is { Initialized: true } ? timer.Remaining : TimeSpan.Zero;
        if (remaining <= TimeSpan.Zero)
        {
            TimerCompleted();
            return;
        }
        timer!.Cancel();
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
