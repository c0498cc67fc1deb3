namespace Vantora.Tests.Analytics;

using Vantora.Analytics;

/// <summary>The page around a browser build, with a pipeline on it; clock and collector are in the test's hand.</summary>
sealed class BrowserPage : IAnalyticsBrowserCapabilityBridge
{
    int _ids;

    public BrowserPage() => Pipeline = new AnalyticsWebGlParityCoordinator(
        "key", null, "Kettle", "1.2", this, SendAsync, Log.Add, Log.Add, () => DateTimeOffset.UnixEpoch + Clock, () => $"id{++_ids}", false, null);

    public event Action<AnalyticsBrowserLifecycleEvent>? LifecycleEventReceived;

    public AnalyticsWebGlParityCoordinator Pipeline { get; }
    public AnalyticsBrowserRuntimeInfoSnapshot? Info { get; set; } = new();
    public Dictionary<string, string> Storage { get; } = [];
    public TimeSpan Clock { get; set; }
    public string Answer { get; set; } = "OK";
    public List<string> Sent { get; } = [];
    public List<string> Log { get; } = [];

    /// <summary>What went out, as "ACTION session"; emptied by reading.</summary>
    public string[] TakeSent()
    {
        var sent = Sent.Select(body => $"{AnalyticsWebGlParityCoordinator.ExtractMessageType(body)} {Session(body)}").ToArray();
        Sent.Clear();
        return sent;

        static string Session(string body) => body.Split("\"sessionId\":\"") is [_, var rest] ? rest[..rest.IndexOf('"')] : "-";
    }

    public Task PassAsync(double seconds)
    {
        Clock += TimeSpan.FromSeconds(seconds);
        return Pipeline.TickAsync(default);
    }

    public void Signal(AnalyticsBrowserLifecycleEventKind kind, string? state = null) =>
        LifecycleEventReceived?.Invoke(new AnalyticsBrowserLifecycleEvent { Kind = kind, VisibilityState = state });

    Task<string?> SendAsync(string payload, CancellationToken cancellationToken)
    {
        Sent.Add(payload);
        return Task.FromResult<string?>(Answer);
    }

    public Task<AnalyticsBrowserRuntimeInfoSnapshot?> GetRuntimeInfoAsync(CancellationToken cancellationToken) => Task.FromResult(Info);

    public Task<string?> GetValueAsync(string storeName, string key, CancellationToken cancellationToken) =>
        Task.FromResult(Storage.GetValueOrDefault($"{storeName}/{key}"));

    public Task SetValueAsync(string storeName, string key, string value, CancellationToken cancellationToken)
    {
        Storage[$"{storeName}/{key}"] = value;
        return Task.CompletedTask;
    }

    public Task<IReadOnlyList<AnalyticsBrowserStorageEntry>> GetAllAsync(string storeName, CancellationToken cancellationToken) =>
        throw new NotSupportedException();

    public Task RemoveValueAsync(string storeName, string key, CancellationToken cancellationToken) => throw new NotSupportedException();
    public bool TrySendBeacon(string url, string payload) => false;

    public void Dispose()
    {
    }
}
