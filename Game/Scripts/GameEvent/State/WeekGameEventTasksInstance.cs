namespace NSGameEvent.Save;

using NSCopperKettle.Base;
using NSCopperKettle.Model;
using NSGameEvent.Model;
using NSGameTask;

/// <summary>The missions of one week: of each chain the one that is open.</summary>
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
    /// <summary>A mission that left the table is kept unseen: it may be back.</summary>
    public List<GameTaskEventInstance> Tasks => [.. tasks.Where(task => GameTaskRepository.Instance.GetByID(task.GetID()) != null)];
    public bool Active => active;
    public bool Seen => seen;
    /// <summary>Until the week starts.</summary>
    public Timer? Timer { get; private set; }

    public void Reinstance(WeekGameEventTasks row)
    {
        this.row = row;
        if (active)
        {
            foreach (var task in Tasks) task.Reinstance();
            return;
        }
        if (row.TimeToStart > TimeSpan.Zero)
        {
            Timer = Timer.For(row.TimeToStart);
            Timer.Task!.Then(Unlock);
        }
        else Unlock();
    }

    void Unlock()
    {
        active = true;
        foreach (var chain in row!.GameTasks) Start(chain.List[0]);
        GameEventController.Instance.WeekUnlocked(this);
    }

    void Start(string task)
    {
        if (GameTaskRepository.Instance.GetByID(task) is not { } mission)
        {
            Log.Warning($"[WeekGameEventTasksInstance] There is no mission '{task}'.");
            return;
        }
        var started = new GameTaskEventInstance(mission);
        tasks.Add(started);
        started.Reinstance();
    }

    public void See()
    {
        if (seen) return;
        seen = true;
        GameEventController.Instance.NewWeekTasksSeen(this);
    }

    /// <summary>Opens the next mission of its chain.</summary>
    public void GameEventTaskCompleted(GameTaskEventInstance task)
    {
        tasks.Remove(task);
        if (row!.GameTasks.Find(chain => chain.List.Contains(task.GetID()))?.List is not { } chain) return;
        var next = chain.IndexOf(task.GetID()) + 1;
        if (next < chain.Count) Start(chain[next]);
    }

    /// <summary>Its missions count no more.</summary>
    public void GameEventFinish()
    {
        Timer?.Cancel();
        foreach (var task in tasks) task.GameTaskInstance?.Detach();
    }
}
