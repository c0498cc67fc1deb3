namespace Vantora.Tests.Analytics;

using System.Text.Json;
using Vantora.Analytics;
using Vantora.Core;

/// <summary>A native pipeline with its clock, ids, store and collector in the test's hand.</summary>
sealed class TelemetryBench : IAnalyticsNativeStore, IAnalyticsSystemInfoProvider
{
    readonly List<AnalyticsPendingMessage> _pending = [];
    int _ids;

    public TelemetryBench(
        AnalyticsPlatformKind platform = AnalyticsPlatformKind.Android, bool verbose = false, string? language = null)
    {
        Pipeline = new AnalyticsNativeParityCoordinator(" key ", null, "Kettle", "1.2", platform, this, this, SendAsync,
            Log.Add, Log.Add, () => DateTimeOffset.UnixEpoch + Clock, () => $"id{++_ids}", verbose, null,
            language == null ? null : new CurrentCultureLanguageDetector(() => new System.Globalization.CultureInfo(language)));
    }

    public AnalyticsNativeParityCoordinator Pipeline { get; }
    public AnalyticsSystemInfoSnapshot? Device { get; set; } = new() { DeviceId = "dev" };
    public TimeSpan Clock { get; set; }
    public bool CollectorIsUp { get; set; } = true;
    /// <summary>Holds the collector's answers back until it is completed.</summary>
    public Task Answering { get; set; } = Task.CompletedTask;
    public List<string> Sent { get; } = [];
    public List<string> Log { get; } = [];
    public List<(string? Key, string? Value)> Written { get; } = [];

    /// <summary>What went out, as "action session user"; emptied by reading.</summary>
    public string[] TakeSent()
    {
        var sent = Sent.Select(body =>
        {
            var root = JsonDocument.Parse(body).RootElement;
            return $"{root.GetProperty("action")} {root.GetProperty("sessionId")} {root.GetProperty("userId")}".TrimEnd();
        }).ToArray();
        Sent.Clear();
        return sent;
    }

    public string[] Pending => [.. _pending.Select(message => $"{message.Key} {message.RetryCount}")];

    public async Task<TelemetryBench> StartAsync()
    {
        await Pipeline.InitializeAsync(default);
        return this;
    }

    async Task<NetworkRequestResult?> SendAsync(string payload, CancellationToken cancellationToken)
    {
        Sent.Add(payload);
        await Answering;
        return new NetworkRequestResult(CollectorIsUp) { stateCode = CollectorIsUp ? "200" : "503", errorMessage = CollectorIsUp ? null : "busy" };
    }

    public AnalyticsSystemInfoSnapshot? ReadSnapshot() => Device;
    public string GetOrCreateDeviceId() => "stored";
    public string ReadValue(string? key) => "";
    public void WriteValue(string? key, string? value) => Written.Add((key, value));
    public IReadOnlyList<AnalyticsPendingMessage> GetPendingMessages() => [.. _pending.Select(message => message.Clone())];

    public void SavePendingMessage(AnalyticsPendingMessage pendingMessage)
    {
        var place = _pending.FindIndex(message => message.Key == pendingMessage.Key);
        if (place < 0)
            _pending.Add(pendingMessage);
        else
            _pending[place] = pendingMessage;
    }

    public void UpdateRetryCount(string? key, int retryCount) => _pending.Single(message => message.Key == key).RetryCount = retryCount;
    public void RemovePendingMessage(string? key) => _pending.RemoveAll(message => message.Key == key);
}
