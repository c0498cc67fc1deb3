/*
 * Runs queued steps in order, judging the head step on each Update from TaskController. An emptied
 * queue means the task is complete, whether its steps were passed or it was stopped.
 */
namespace NSCopperKettle.TaskManager;

/// <summary>A chain of steps; at most one is passed in a frame.</summary>
public sealed class Task
{
    readonly Queue<Step> steps = new();

    internal Task(Step first) => steps.Enqueue(first);

    public bool IsComplete => steps.Count == 0;

    public Task Then(Action action) => Append(new StepAction(action));
    public Task ThenWaitFor(float seconds) => Append(new StepTimeWait(seconds));
    public Task ThenWaitUntil(UntilTaskPredicate condition) => Append(new StepConditionWait(condition));
    public Task WaitForNextFrame() => Append(new StepTimeWait(0.01f));
    public void Stop() => steps.Clear();

    Task Append(Step step)
    {
        steps.Enqueue(step);
        return this;
    }

    internal void Update()
    {
        if (!steps.TryPeek(out var head)) return;
        head.Update();
        // The step's own action may stop this task and even append new steps, so the head is
        // compared again before it is removed; otherwise an empty queue would throw or a new step
        // would be lost.
        if (head.IsCompleted() && steps.TryPeek(out var still) && still == head) steps.Dequeue();
    }
}
