/*
 * Hangs the given components on one persistent object, collects the lines logged meanwhile, and
 * ends the engine on Dispose.
 */
namespace CopperKettle.Tests.Core;

/// <summary>An engine with only the parts a test asks for, stepped by hand.</summary>
sealed class Bench : IDisposable
{
    public Engine Engine { get; } = new();
    public SceneObject Root { get; }
    public List<string> Log { get; } = [];

    public Bench(params Type[] components)
    {
        Hollix.Log.Output = null;
        Hollix.Log.Written += line => Log.Add(line.Text);
        Root = Scenes.Persistent.Add(new SceneObject("Bench"));
        foreach (var type in components) Root.Add(type);
    }

    public void Step(double seconds, int times = 1)
    {
        // Step(0.1, 3) makes three steps of 0.1, not one of 0.3.
        for (var i = 0; i < times; i++) Engine.Step(seconds);
    }

    public void Dispose() => Engine.Dispose();
}
