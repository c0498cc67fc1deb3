namespace NSCopperKettle.State;

using NSCopperKettle.TaskManager;

/// <summary>One of the ways an owner can behave.</summary>
public interface IState<T>
{
    /// <summary>The states that may follow; none means any other.</summary>
    IReadOnlyList<Type>? TransitionIn { get; }
    void Enter(T owner);
    /// <summary>Once a frame while the state is current.</summary>
    void Update(T owner);
    void Exit(T owner);
}

/// <summary>Holds a current state and, independent of it, a global one.</summary>
public sealed class StateMachine<T>(T owner)
{
    Task? updates, globalUpdates;

    public IState<T>? CurrentState { get; private set; }
    public IState<T>? PreviousState { get; private set; }
    public IState<T>? NextState { get; private set; }
    public IState<T>? GlobalState { get; private set; }

    public void ChangeState(IState<T>? newState)
    {
        if (!IsAllowed(CurrentState, newState)) return;
        NextState = newState;
        PreviousState = CurrentState;
        CurrentState?.Exit(owner);
        CurrentState = newState;
        NextState = null;
        Follow(ref updates, newState!);
        newState!.Enter(owner);
    }

    public void RevertToPreviousState() => ChangeState(PreviousState);

    public void ChangeGlobalState(IState<T>? newGlobalState)
    {
        if (!IsAllowed(GlobalState, newGlobalState)) return;
        GlobalState?.Exit(owner);
        GlobalState = newGlobalState;
        Follow(ref globalUpdates, newGlobalState!);
        newGlobalState!.Enter(owner);
    }

    /// <summary>Updates the state from the next frame on, and its predecessor no more.</summary>
    void Follow(ref Task? updates, IState<T> state)
    {
        TaskController.Instance.Stop(updates);
        updates = TaskController.Instance.WaitUntil(_ =>
        {
            state.Update(owner);
            return false;
        });
    }

    static bool IsAllowed(IState<T>? current, IState<T>? next) =>
        next != null && (current == null || (current.TransitionIn?.Contains(next.GetType()) ?? current.GetType() != next.GetType()));

    public bool IsInState(Type type) => CurrentState?.GetType() == type;
    public bool IsInState(IState<T> state) => IsInState(state.GetType());
    public bool IsInState(string type) => CurrentState?.GetType().FullName == type;
    public bool IsInGlobalState(Type type) => GlobalState?.GetType() == type;
    public bool IsInGlobalState(IState<T> state) => IsInGlobalState(state.GetType());
    public bool IsInGlobalState(string type) => GlobalState?.GetType().FullName == type;
}
