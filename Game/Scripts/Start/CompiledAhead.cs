namespace NSCopperKettle.Start;

using System.Reflection;
using System.Runtime.CompilerServices;
using System.Threading;

/// <summary>Code is compiled when it first runs, and a large window needs so much of it that its opening is felt.</summary>
static class CompiledAhead
{
    const BindingFlags All = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static int begun;

    /// <summary>Beside the game, when nothing else wants to run.</summary>
    public static void Begin()
    {
        if (Interlocked.Exchange(ref begun, 1) == 0) new Thread(Compile) { IsBackground = true, Priority = ThreadPriority.Lowest }.Start();
    }

    static void Compile()
    {
        foreach (var type in typeof(CompiledAhead).Assembly.GetTypes().Concat(typeof(Component).Assembly.GetTypes()))
        {
            if (type.ContainsGenericParameters) continue;
            foreach (var method in type.GetMethods(All).Concat<MethodBase>(type.GetConstructors(All)))
                if (!method.IsAbstract && !method.ContainsGenericParameters && method.GetMethodBody() != null) RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
