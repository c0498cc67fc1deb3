namespace Quillet;

/// <summary>A component of an effect that takes part in its appearance.</summary>
public interface ISpawned
{
    /// <param name="atOnce">The player doesn't want to wait.</param>
    void SetSpawnParameters(IReadOnlyList<string?> parameters, bool atOnce);
    Task AwaitSpawn(StoryToken token);
}

/// <summary>A component of an effect that takes part in its removal; the object is destroyed afterwards.</summary>
public interface IDespawned
{
    void SetDestroyParameters(IReadOnlyList<string?> parameters);
    Task AwaitDestroy(StoryToken token);
}

/// <summary>Effects by their paths: "Hearts#left" is made from the template "Hearts".</summary>
public sealed class StorySpawns(SceneObject place)
{
    readonly Dictionary<string, SceneObject> spawned = [];

    public SceneObject? Get(string path) => spawned.GetValueOrDefault(path) is { IsAlive: true } found ? found : null;

    public async Task Spawn(string path, IReadOnlyList<string?> parameters, StoryToken token)
    {
        var made = Get(path) ?? (spawned[path] = Templates.Create(path.Split('#')[0], place));
        var parts = made.All<ISpawned>().ToArray();
        foreach (var part in parts) part.SetSpawnParameters(parameters, token.CompletesAtOnce);
        await Task.WhenAll(parts.Select(part => part.AwaitSpawn(token)));
    }

    /// <summary>What isn't there is gone already.</summary>
    public async Task Destroy(string path, IReadOnlyList<string?> parameters, StoryToken token)
    {
        if (Get(path) is not { } gone) return;
        var parts = gone.All<IDespawned>().ToArray();
        foreach (var part in parts) part.SetDestroyParameters(parameters);
        await Task.WhenAll(parts.Select(part => part.AwaitDestroy(token)));
        gone.Destroy();
        spawned.Remove(path);
    }

    internal void Reset()
    {
        foreach (var effect in spawned.Values) effect.Destroy();
        spawned.Clear();
    }
}
