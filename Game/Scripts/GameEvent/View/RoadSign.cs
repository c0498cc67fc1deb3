namespace NSGameEvent.View;

using NSCopperKettle.View;
using NSGameEvent.Save;

/// <summary>What the marks of the Long Road say: a new week first, then how many missions are done. Nothing, once the wagon is there.</summary>
static class RoadSign
{
    public static Sign? Of(IEnumerable<WeekGameEventTasksInstance> weeks) =>
        Sign.Red(weeks.Any(week => week is { Active: true, Seen: false }), "!") ?? Sign.Red(weeks.Sum(week => week.Tasks.Count(task => task.IsCompleted)));

    public static Sign? OfAll() =>
        GameEventController.Instance.GameEventHolder.GameEventInstance is { IsMaxPoints: false } road ? Of(road.WeeklyTasks) : null;
}
