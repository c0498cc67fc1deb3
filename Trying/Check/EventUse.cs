namespace CopperKettle.Trying;

using System.Reflection;
using System.Reflection.Emit;
using NSCopperKettle.Base;

/// <summary>
/// Events are raised and heard by name. What doesn't fit together is silent in the running game, so it is compared here, as it was
/// compiled: names, marks, numbers and kinds of values.
/// </summary>
static class EventUse
{
    /// <param name="By">The controller that is told to.</param>
    /// <param name="Values">The kinds of what is handed on: null where only the running game knows.</param>
    sealed record Raised(Type By, string Name, Type?[]? Values);

    /// <summary>Heard by ready parts that no screen has yet: whoever uses one raises its event.</summary>
    static readonly string[] forNewScreens = ["OnPlayClickSound"];

    public static IEnumerable<string> Mistakes() => Mistakes(CompiledCode.Methods);

    internal static IEnumerable<string> Mistakes(IEnumerable<MethodBase> code)
    {
        var methods = code.ToArray();
        var raised = methods.SelectMany(RaisedBy).ToLookup(e => e.Name);
        var named = methods.SelectMany(CompiledCode.Read).Select(step => step.Value).OfType<string>().ToHashSet();
        var attachments = new Attachments(methods);
        foreach (var handler in methods.OfType<MethodInfo>().Where(m => typeof(IObserver).IsAssignableFrom(m.DeclaringType)))
        {
            var who = $"{SourcePlace.Of(handler)}: {handler.DeclaringType!.Name}.{handler.Name}";
            // Who overrides a handler has to mark it again.
            var marked = handler.IsDefined(typeof(ObserverMethod), inherit: false);
            if (!marked)
            {
                if (raised.Contains(handler.Name) && (handler is { IsPrivate: true, IsStatic: false } || handler.IsDefined(typeof(ObserverMethod), inherit: true))) yield return $"{who} has the name of an event and no mark, so it hears nothing";
                continue;
            }
            if (handler.IsPublic) yield return $"{who} is public: only other methods can hear events";
            else if (!named.Contains(handler.Name) && !forNewScreens.Contains(handler.Name)) yield return $"{who} waits for an event that nobody raises";
            else if (raised[handler.Name].ToArray() is { Length: > 0 } events && !events.Any(e => Fits(e, handler)))
                yield return $"{who} expects ({Kinds(handler.GetParameters().Select(p => p.ParameterType))}), but gets ({Kinds(events[0].Values!)})";
            else if (raised[handler.Name].Select(e => e.By).Distinct().ToArray() is { Length: > 0 } tellers && !attachments.Hears(handler.DeclaringType, tellers))
                yield return $"{who} waits for an event of {Kinds(tellers)}, to which its class never attaches";
        }
    }

    static string Kinds(IEnumerable<Type?> types) => string.Join(", ", types.Select(type => type?.Name ?? "?"));

    static bool Fits(Raised raised, MethodInfo handler)
    {
        if (raised.Values == null) return true;
        var wanted = handler.GetParameters();
        return wanted.Length == raised.Values.Length && wanted.Zip(raised.Values).All(pair => Takes(pair.First.ParameterType, pair.Second));
    }

    /// <summary>What is handed on as something general may well be what is wanted.</summary>
    static bool Takes(Type wanted, Type? given) =>
        given == null || wanted.IsAssignableFrom(given) || given.IsAssignableFrom(wanted) || Nullable.GetUnderlyingType(wanted) == given;

    static IEnumerable<Raised> RaisedBy(MethodBase method)
    {
        var steps = CompiledCode.Read(method);
        for (var end = 0; end < steps.Count; end++)
        {
            if (!steps[end].Calls("NotifyAll")) continue;
            var begin = end - 1;
            while (begin >= 0 && !(steps[begin].Value is string && (IsList(steps, begin + 1) || IsNothing(steps[begin + 1])))) begin--;
            if (begin < 0) continue;
            var name = (string)steps[begin].Value!;
            yield return new(Attachments.ControllerOf((MethodBase)steps[end].Value!), name, IsNothing(steps[begin + 1]) ? [] : ValuesOf(method, steps, begin + 1, end));
        }
    }

    static bool IsNothing(Instruction step) => step.Calls("Empty");
    static bool IsList(List<Instruction> steps, int at) => at + 1 < steps.Count && steps[at + 1].Code == OpCodes.Newarr && steps[at + 1].Value as Type == typeof(object);

    static Type?[]? ValuesOf(MethodBase method, List<Instruction> steps, int from, int to)
    {
        var values = Enumerable.Range(from, to - from).Where(i => steps[i].Code == OpCodes.Stelem_Ref).Select(i => CompiledCode.Leaves(method, steps[i - 1])).ToArray();
        var count = steps[from].Value as int? ?? steps[from].Code.Name![^1] - '0';
        return values.Length == count ? values : null;
    }
}
