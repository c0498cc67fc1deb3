namespace Hollix;

using System.Reflection;

/// <summary>An operation of a component with fixed arguments, as templates bind it to a button.</summary>
public sealed class ClickAction(Component target, MethodInfo operation, object?[] arguments) : ICopied
{
    public Component Target { get; } = target;

    public void Run()
    {
        if (Target.IsAlive) operation.Invoke(Target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
    }

    /// <summary>With the value of the control as the last argument, when the operation takes one.</summary>
    public void Run(object value)
    {
        if (!Target.IsAlive) return;
        var takes = operation.GetParameters().Length > arguments.Length;
        operation.Invoke(Target, BindingFlags.DoNotWrapExceptions, null, takes ? [.. arguments, value] : arguments, null);
    }

    object ICopied.CopyWith(Func<object, object> lead) =>
        new ClickAction((Component)lead(Target), operation, [.. arguments.Select(a => a == null ? null : lead(a))]);
}
