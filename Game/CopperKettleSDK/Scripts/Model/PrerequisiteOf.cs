namespace NSCopperKettle.Model;

using NSCopperKettle.Base;

/// <summary>A condition on one feature. It listens to the feature's controller until it is met.</summary>
public abstract class Prerequisite<T> : Prerequisite, IObserver where T : MonoController<T>, new()
{
    protected Prerequisite(string args) : base(args) => MonoSingleton<T>.Instance.Attach(this);

    /// <summary>Something happened that may have met it.</summary>
    protected void Test()
    {
        if (IsSatisfied()) Met();
    }

    protected void Met()
    {
        MonoSingleton<T>.Instance.Detach(this);
        Satisfied();
    }
}
