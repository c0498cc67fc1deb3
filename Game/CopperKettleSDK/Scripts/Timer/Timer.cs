namespace NSCopperKettle.Model;

using NSCopperKettle.Base;
using NSCopperKettle.TaskManager;

/// <summary>A saved countdown. What follows its end is chained onto <see cref="Task"/>.</summary>
public sealed class Timer : Model
{
    [Saved] long endTime;
    [NotSaved] string? id;
    [NotSaved] Task? task;

    Timer(long endTime)
    {
        this.endTime = endTime;
        task = TaskController.Instance.WaitUntil(_ => Completed);
    }

    static long Now => TimerController.Instance.Now;

    public static Timer For(TimeSpan time) => new(Now + (long)time.TotalMilliseconds);
    public static Timer At(DateTime date) => new(date.ToUnixTimeMilliseconds());
    public static Timer Copy(Timer timer) => new(timer.endTime);
    public static Timer After(Timer timer, TimeSpan time) => new(timer.endTime + (long)time.TotalMilliseconds);

    public override string GetID() => id ??= Guid.NewGuid().ToString();

    public bool Initialized => endTime != 0;
    public DateTime ScheduledAt => DateTimeExtension.FromUnixTimeMilliseconds(endTime);
    public TimeSpan Remaining => TimeSpan.FromMilliseconds(Math.Max(0, endTime - Now));
    public bool Completed => endTime <= Now;
    /// <summary>None on a timer that was loaded: see <see cref="Resume"/>.</summary>
    public Task? Task => task;

    public void Complete() => endTime = Now;

    public void Cancel()
    {
        task?.Stop();
        task = null;
        endTime = 0;
    }

    /// <summary>
    /// What the owner of a saved timer does when the game starts. One that ended meanwhile is over at once; for another a new one is
    /// started with the time that is left.
    /// </summary>
    /// <param name="atMost">How far away a <see cref="DatedAttribute">dated</see> end can be.</param>
    public void Resume(Action<TimeSpan> start, Action ended, TimeSpan? atMost = null)
    {
        if (!Initialized) return;
        var left = Remaining < atMost || atMost == null ? Remaining : atMost.Value;
        if (left <= TimeSpan.Zero)
        {
            ended();
            return;
        }
        Cancel();
        start(left);
    }

    public void ReduceBy(TimeSpan time) => endTime -= (long)time.TotalMilliseconds;
    public void ExtendBy(TimeSpan time) => endTime += (long)time.TotalMilliseconds;
}
