namespace CopperKettle.Trying;

using System.Reflection;

/// <summary>Who ever listens to which controller, as it was compiled.</summary>
sealed class Attachments
{
    readonly List<(Type Observer, Type Controller)> all = [];

    public Attachments(IEnumerable<MethodBase> code)
    {
        var calls = (
            from method in code
            let steps = CompiledCode.Read(method)
            from i in Enumerable.Range(1, Math.Max(0, steps.Count - 1))
            where steps[i].Value is MethodInfo
            select (method, called: (MethodInfo)steps[i].Value!, observer: CompiledCode.Leaves(method, steps[i - 1]))).ToArray();
        // Some methods attach their object to any controller that they are asked for.
        var ways = new HashSet<MethodBase>();
        foreach (var (method, called, observer) in calls)
            if (called is { Name: "Attach", DeclaringType.IsGenericType: true } && observer != null) Add(method, observer, ControllerOf(called), ways);
        for (var known = -1; known != ways.Count;)
        {
            known = ways.Count;
            foreach (var (method, called, _) in calls)
                if (called.IsGenericMethod && ways.Contains(called.GetGenericMethodDefinition())) Add(method, method.DeclaringType!, called.GetGenericArguments()[0], ways);
        }
    }

    /// <summary>The T of a Controller&lt;T&gt; whose method is called.</summary>
    public static Type ControllerOf(MethodBase called) => called.DeclaringType!.GetGenericArguments()[0];

    void Add(MethodBase method, Type observer, Type controller, HashSet<MethodBase> ways)
    {
        if (controller.IsGenericMethodParameter) ways.Add(method);
        else all.Add((observer, controller));
    }

    public bool Hears(Type listener, Type[] controllers) => all.Exists(one =>
        one.Observer.IsInterface && one.Observer.IsAssignableFrom(listener)
        || InChain(listener, one.Observer) is { } kind && (Filled(one.Controller, kind) is { IsGenericParameter: true } || controllers.Contains(Filled(one.Controller, kind)))
        || InChain(one.Observer, listener) != null && controllers.Contains(one.Controller));

    static Type Filled(Type controller, Type observer) => controller.IsGenericTypeParameter ? observer.GetGenericArguments()[controller.GenericParameterPosition] : controller;

    /// <summary>A class itself or the one above it, with its arguments.</summary>
    static Type? InChain(Type type, Type wanted)
    {
        for (var at = type; at != null; at = at.BaseType)
            if (DefinitionOf(at) == DefinitionOf(wanted)) return at;
        return null;
    }

    static Type DefinitionOf(Type type) => type.IsGenericType ? type.GetGenericTypeDefinition() : type;
}
