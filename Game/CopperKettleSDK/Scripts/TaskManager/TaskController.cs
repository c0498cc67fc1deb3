namespace NSCopperKettle;

using NSCopperKettle.Base;
using NSCopperKettle.TaskManager;

/// <summary>Advances every chain of waits and actions once a frame.</summary>
public sealed class TaskController : MonoController<TaskController>
{
    readonly List<Task> tasks = [];
    bool working = true;

    public bool IsWorking => working && tasks.Count > 0;

    public Task WaitFor(float seconds) => Add(new StepTimeWait(seconds));
    public Task WaitUntil(UntilTaskPredicate? condition) => Add(new StepConditionWait(condition));
    public Task WaitForNextFrame() => Add(new StepTimeWait(0.01f));

    public void Stop(Task? task)
    {
        if (task == null) return;
        task.Stop();
        tasks.Remove(task);
    }

    public void Stop()
    {
        foreach (var task in tasks) task.Stop();
        tasks.Clear();
    }

    /// <summary>Before a restart: nothing of the old game runs any more.</summary>
    public void Reset()
    {
        working = false;
        tasks.Clear();
    }

    Task Add(Step first)
    {
        var task = new Task(first);
        tasks.Add(task);
        return task;
    }

    protected override void EachFrame()
    {
        if (!IsWorking) return;
        foreach (var task in tasks.ToArray())
        {
            // A failing step ends its own task; the others must not wait for it for ever.
            if (!Guard.Run(this, "task", task.Update)) task.Stop();
            if (task.IsComplete) tasks.Remove(task);
            if (!working) return;
        }
    }
}
