namespace CopperKettle.Trying;

using System.Collections.Immutable;
using System.Reflection;
using System.Reflection.Emit;

/// <summary>What a method hands on: a text that stands in the code, or one that it got itself.</summary>
/// <param name="At">The instruction's place in the method.</param>
/// <param name="Value">A string or a ParameterInfo.</param>
readonly record struct Handed(MethodBase By, int At, ParameterInfo To, object Value);

/// <summary>Follows texts from where they stand to the calls that get them, through choices and local variables.</summary>
static class HandedOn
{
    /// <summary>What may lie on the stack and in the variables; nothing where only the running game knows.</summary>
    sealed record State(ImmutableList<object[]> Stack, ImmutableDictionary<int, object[]> Locals)
    {
        public static readonly State Empty = new([], ImmutableDictionary<int, object[]>.Empty);

        /// <summary>Two ways lead to the same place.</summary>
        public State Or(State other) => new(
            Stack.Count == other.Stack.Count ? [.. Stack.Zip(other.Stack, Both)] : Stack,
            Locals.SetItems(other.Locals.Select(local => KeyValuePair.Create(local.Key, Both(local.Value, Locals.GetValueOrDefault(local.Key, []))))));

        static object[] Both(object[] one, object[] other) => one == other ? one : [.. one.Union(other)];
    }

    /// <summary>To the calls, and to whoever called the method itself.</summary>
    public static IEnumerable<Handed> By(MethodBase method)
    {
        var arriving = new Dictionary<int, State>();
        State? now = State.Empty;
        foreach (var step in CompiledCode.Read(method))
        {
            if (arriving.Remove(step.At, out var jumped)) now = now?.Or(jumped) ?? jumped;
            now ??= State.Empty;
            var taken = Math.Min(Taken(step), now.Stack.Count);
            var values = now.Stack.GetRange(now.Stack.Count - taken, taken);
            if (step.Value is MethodBase called && step.Code.FlowControl == FlowControl.Call)
            {
                var parameters = called.GetParameters();
                var first = values.Count - parameters.Length;
                for (var i = 0; i < parameters.Length && first >= 0; i++)
                    foreach (var value in values[first + i]) yield return new(method, step.At, parameters[i], value);
            }
            if (step.Code == OpCodes.Ret && method is MethodInfo own)
                foreach (var value in now.Stack.LastOrDefault([])) yield return new(method, step.At, own.ReturnParameter, value);
            var left = Left(method, step, now, values);
            now = now with { Stack = now.Stack.RemoveRange(now.Stack.Count - taken, taken).AddRange(Enumerable.Repeat(left, Given(step))) };
            if (step.Code.Name!.StartsWith("stloc", StringComparison.Ordinal) && CompiledCode.PlaceOf(step) is { } local) now = now with { Locals = now.Locals.SetItem(local, values.FirstOrDefault([])) };
            foreach (var target in step.Value as int[] ?? [])
                if (target > step.At) arriving[target] = arriving.TryGetValue(target, out var known) ? known.Or(now) : now;
            if (step.Code.FlowControl is FlowControl.Branch or FlowControl.Return or FlowControl.Throw) now = null;
        }
    }

    static object[] Left(MethodBase method, Instruction step, State now, ImmutableList<object[]> taken)
    {
        if (step.Value is string text) return [text];
        if (step.Code == OpCodes.Dup) return taken.FirstOrDefault([]);
        if (CompiledCode.PlaceOf(step) is not { } place) return [];
        if (step.Code.Name!.StartsWith("ldloc", StringComparison.Ordinal)) return now.Locals.GetValueOrDefault(place, []);
        if (!step.Code.Name.StartsWith("ldarg", StringComparison.Ordinal)) return [];
        if (!method.IsStatic) place--;
        return place >= 0 && method.GetParameters()[place] is { } own && own.ParameterType == typeof(string) ? [own] : [];
    }

    static int Taken(Instruction step) => (step.Code.StackBehaviourPop, step.Value) switch
    {
        (StackBehaviour.Pop0, _) => 0,
        (StackBehaviour.Varpop, MethodBase called) => called.GetParameters().Length + (called.IsStatic || step.Code == OpCodes.Newobj ? 0 : 1),
        (StackBehaviour.Varpop, _) => 0,
        var (kind, _) => $"{kind}".Split('_').Length,
    };

    static int Given(Instruction step) => (step.Code.StackBehaviourPush, step.Value) switch
    {
        (StackBehaviour.Push0, _) => 0,
        (StackBehaviour.Varpush, MethodInfo { ReturnType: var type }) => type == typeof(void) ? 0 : 1,
        (StackBehaviour.Varpush, _) => 0,
        var (kind, _) => $"{kind}".Split('_').Length,
    };
}
