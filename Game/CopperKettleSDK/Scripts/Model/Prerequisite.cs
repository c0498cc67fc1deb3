namespace NSCopperKettle.Model;

public delegate void PrerequisiteSatisfied(Prerequisite prerequisite);

/// <summary>
/// A condition of a row. It can be asked at any time, and reports once, at the moment it becomes true. One that is true
/// already when it is built reports only at the next event of its kind, so ask first and subscribe to the open ones.
/// </summary>
public abstract class Prerequisite(string args) : Property(args)
{
    public event PrerequisiteSatisfied? OnPrerequisiteSatisfied;

    /// <summary>What is still missing, in the player's language.</summary>
    public abstract string RequiredText { get; }
    public abstract bool IsSatisfied();

    /// <summary>Reports and forgets its subscribers.</summary>
    public void Satisfied()
    {
        var subscribers = OnPrerequisiteSatisfied;
        OnPrerequisiteSatisfied = null;
        subscribers?.Invoke(this);
    }
}
