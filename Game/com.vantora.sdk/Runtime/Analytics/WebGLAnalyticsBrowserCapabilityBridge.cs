namespace Vantora.Analytics;

using System.Collections.Concurrent;
using Hollix;

/// <summary>
/// Keeps the requests that wait for the page's answer and passes its events on. Outside a page there is nobody to ask,
/// so every capability answers that it isn't there.
/// </summary>
public sealed class WebGLAnalyticsBrowserCapabilityBridge : IAnalyticsBrowserCapabilityBridge
{
    readonly record struct PendingRequest(Action<CallbackEnvelopeDto> Complete, Action<Exception> Fail);

    readonly ConcurrentDictionary<int, PendingRequest> _pendingRequests = [];
    readonly WebGLAnalyticsCallbackReceiver _receiver;
    int _nextCallbackId;
    bool _disposed;

    public WebGLAnalyticsBrowserCapabilityBridge()
    {
        _receiver = Scenes.Persistent.Add(new SceneObject(nameof(WebGLAnalyticsCallbackReceiver))).Add<WebGLAnalyticsCallbackReceiver>();
        _receiver.MessageReceived += OnMessageReceived;
    }

    public event Action<AnalyticsBrowserLifecycleEvent>? LifecycleEventReceived;

    public Task<AnalyticsBrowserRuntimeInfoSnapshot?> GetRuntimeInfoAsync(CancellationToken cancellationToken) =>
        Task.FromException<AnalyticsBrowserRuntimeInfoSnapshot?>(CreateUnsupportedException());

    public Task<string?> GetValueAsync(string storeName, string key, CancellationToken cancellationToken) =>
        Task.FromException<string?>(CreateUnsupportedException());

    public Task<IReadOnlyList<AnalyticsBrowserStorageEntry>> GetAllAsync(string storeName, CancellationToken cancellationToken) =>
        Task.FromException<IReadOnlyList<AnalyticsBrowserStorageEntry>>(CreateUnsupportedException());

    public Task SetValueAsync(string storeName, string key, string value, CancellationToken cancellationToken) =>
        Task.FromException(CreateUnsupportedException());

    public Task RemoveValueAsync(string storeName, string key, CancellationToken cancellationToken) =>
        Task.FromException(CreateUnsupportedException());

    public bool TrySendBeacon(string url, string payload) => false;

    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        _receiver.MessageReceived -= OnMessageReceived;
        foreach (var callbackId in _pendingRequests.Keys)
            CancelPendingRequest(callbackId, new ObjectDisposedException(nameof(WebGLAnalyticsBrowserCapabilityBridge)));
        _receiver.Object.Destroy();
    }

    /// <summary>Sends a request to the page under a new id and waits for the answer that carries it.</summary>
    internal async Task<T> RegisterRequest<T>(Action<int> dispatch, Func<CallbackEnvelopeDto, T> projector, CancellationToken cancellationToken)
    {
        ObjectDisposedException.ThrowIf(_disposed, this);
        var callbackId = Interlocked.Increment(ref _nextCallbackId);
        var answer = new TaskCompletionSource<T>();
        _pendingRequests[callbackId] = new PendingRequest(
            envelope => answer.TrySetResult(projector(envelope)), error => answer.TrySetException(error));

        using var cancellation = cancellationToken.Register(
            () => CancelPendingRequest(callbackId, new OperationCanceledException(cancellationToken)));
        try
        {
            dispatch(callbackId);
        }
        catch (Exception error)
        {
            CancelPendingRequest(callbackId, error);
        }
        return await answer.Task;
    }

    void OnMessageReceived(string message)
    {
        switch (AnalyticsJson.Read<CallbackEnvelopeDto>(message))
        {
            case { Type: "lifecycle" } lifecycle:
                LifecycleEventReceived?.Invoke(new AnalyticsBrowserLifecycleEvent
                {
                    Kind = MapLifecycleKind(lifecycle.Event),
                    VisibilityState = lifecycle.VisibilityState,
                });
                break;
            case { Type: "response", Ok: true } response:
                if (_pendingRequests.TryRemove(response.CallbackId, out var request))
                    request.Complete(response);
                break;
            case { Type: "response" } response:
                CancelPendingRequest(response.CallbackId,
                    new InvalidOperationException(response.Error ?? "WebGL analytics capability request failed."));
                break;
        }
    }

    void CancelPendingRequest(int callbackId, Exception error)
    {
        if (_pendingRequests.TryRemove(callbackId, out var request))
            request.Fail(error);
    }

    static AnalyticsBrowserLifecycleEventKind MapLifecycleKind(string? eventName) => eventName switch
    {
        "focus" => AnalyticsBrowserLifecycleEventKind.Focus,
        "blur" => AnalyticsBrowserLifecycleEventKind.Blur,
        "pagehide" => AnalyticsBrowserLifecycleEventKind.PageHide,
        _ => AnalyticsBrowserLifecycleEventKind.VisibilityChanged,
    };

    static NotSupportedException CreateUnsupportedException() =>
        new("WebGL analytics browser capability bridge is only available in WebGL player runtime.");

    /// <summary>A message of the page: an event of its life, or the answer to a request.</summary>
    internal sealed class CallbackEnvelopeDto
    {
        public string? Type { get; set; }
        public string? Event { get; set; }
        public string? VisibilityState { get; set; }
        public int CallbackId { get; set; }
        public bool Ok { get; set; }
        public string? DataJson { get; set; }
        public string? Error { get; set; }
    }
}
