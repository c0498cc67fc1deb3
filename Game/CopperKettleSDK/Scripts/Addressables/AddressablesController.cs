namespace NSAddressables;

using NSCopperKettle.Base;

/// <summary>
/// Loads content by key. Callers that ask for the same template while it loads share the load; a cached one is answered at once.
/// </summary>
public sealed class AddressablesController : MonoController<AddressablesController>
{
    readonly Dictionary<string, ContentHandle> loadedHandles = [];
    readonly Dictionary<string, List<Action<SceneObject?>?>> pendingCallbacks = [];
    readonly Dictionary<string, List<Action>> pendingFailCallbacks = [];

    public void GetPrefab(string id, Action<SceneObject?>? succesCallback, Action? failCallback = null)
    {
        if (loadedHandles.TryGetValue(id, out var cached))
        {
            succesCallback?.Invoke(cached.Result as SceneObject);
            return;
        }
        if (failCallback != null)
        {
            if (!pendingFailCallbacks.TryGetValue(id, out var failures)) pendingFailCallbacks[id] = failures = [];
            failures.Add(failCallback);
        }
        if (pendingCallbacks.TryGetValue(id, out var waiting))
        {
            waiting.Add(succesCallback);
            return;
        }
        pendingCallbacks[id] = [succesCallback];
        Run(LoadPrefab(id));
    }

    public void Preload(string id)
    {
        if (loadedHandles.ContainsKey(id) || pendingCallbacks.ContainsKey(id)) return;
        pendingCallbacks[id] = [];
        Run(LoadPrefab(id));
    }

    System.Collections.IEnumerator LoadPrefab(string id)
    {
        yield return null;
        if (!RemoteContent.Has(id, typeof(SceneObject)))
        {
            Log.Warning($"AddressablesController: no prefab found for key '{id}', skipping load.");
            pendingCallbacks.Remove(id);
            CallFailures(id);
            yield break;
        }
        var handle = RemoteContent.Load(id, typeof(SceneObject));
        yield return Wait.Until(() => handle.IsDone);
        pendingCallbacks.Remove(id, out var waiting);
        if (!handle.Succeeded)
        {
            Log.Warning($"AddressablesController: failed to load prefab '{id}'. {handle.Error}");
            handle.Release();
            CallFailures(id);
            yield break;
        }
        pendingFailCallbacks.Remove(id);
        if (!loadedHandles.TryAdd(id, handle)) handle.Release();
        var template = loadedHandles[id].Result as SceneObject;
        foreach (var callback in waiting ?? [])
            if (callback != null) Guard.Run(this, $"template '{id}'", () => callback(template));
    }

    void CallFailures(string id)
    {
        pendingFailCallbacks.Remove(id, out var failures);
        foreach (var callback in failures ?? []) Guard.Run(this, $"template '{id}'", callback);
    }

    public async System.Threading.Tasks.Task<T?> LoadAssetAsync<T>(string? key, Action<ContentHandle>? downloadCallback = null) where T : class
    {
        if (string.IsNullOrEmpty(key)) return null;
        if (loadedHandles.TryGetValue(key, out var cached) && cached is { IsValid: true, Succeeded: true }) return cached.Result as T;
        var handle = RemoteContent.Load(key, typeof(T));
        while (!handle.IsDone)
        {
            if (handle.TotalBytes > 0) downloadCallback?.Invoke(handle);
            await MainThread.NextFrame();
        }
        if (!IsAlive) return null;
        if (handle.Succeeded)
        {
            // Of two loads at once the first one counts.
            if (!loadedHandles.TryAdd(key, handle)) handle.Release();
            return loadedHandles[key].Result as T;
        }
        Log.Info($"[AddressablesController] Failed to load for key '{key}': {handle.Error}");
        return null;
    }

    public bool ReleaseAsset(string? key)
    {
        if (string.IsNullOrEmpty(key) || !loadedHandles.Remove(key, out var handle)) return false;
        if (handle.IsValid) handle.Release();
        return true;
    }

    public void DestroyPrefab(string id) => ReleaseAsset(id);

    public void ReleaseAllAssets()
    {
        foreach (var handle in loadedHandles.Values.Where(h => h.IsValid)) handle.Release();
        loadedHandles.Clear();
    }

    protected override void WhenDestroyed() => ReleaseAllAssets();
}
