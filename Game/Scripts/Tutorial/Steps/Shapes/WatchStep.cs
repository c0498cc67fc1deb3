namespace NSTutorial.Model;

/// <summary>There is something to see, and nothing to do.</summary>
public abstract class WatchStep<TNext> : TutorialStep where TNext : TutorialStep
{
    protected WatchStep(float seconds) => After(seconds, () =>
    {
        Afterwards();
        GoOn<TNext>();
    });

    protected virtual void Afterwards() { }
}
