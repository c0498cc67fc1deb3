namespace NSGameEvent.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGameEvent.Model;

public sealed class WeekGameEventTasksInstance : Model
{
    [Saved] string id = "";
    [Saved] bool active;
    [Saved] bool seen;
    [Saved] List<GameTaskEventInstance> tasks = [];
    [NotSaved] WeekGameEventTasks? row;

    WeekGameEventTasksInstance() { }
    public WeekGameEventTasksInstance(WeekGameEventTasks row) => (this.row, id) = (row, row.GetID());

    public override string GetID() => id;
    public List<GameTaskEventInstance> Tasks => tasks;
    public bool Active => active;
    public bool Seen => seen;
    /// <summary>Until the week starts.</summary>
    public Timer? Timer { get; private set; }

    public void Reinstance(WeekGameEventTasks row) => this.row = row;
    public void See() => seen = true;
    /// <summary>Opens the next mission of its chain.</summary>
    public void GameEventTaskCompleted(GameTaskEventInstance task) { }
    /// <summary>Its missions count no more.</summary>
    public void GameEventFinish() { }
}
