namespace Vantora.Tests.Analytics;

using System.Text.Json;
using Hollix;
using Vantora.Analytics;
using Vantora.Core;
using Vantora.Interop;

/// <summary>As much of the game as telemetry sees: frames, a data folder and a collector.</summary>
sealed class TelemetryGame : IDisposable, INetworkRequestBridge
{
    readonly List<NetworkRequestOptions> _requests = [];

    public TelemetryGame()
    {
        Screen.Resize(1280, 720);
        RestartStore();
        Telemetry = new AnalyticsAdapter(Log.Info, Log.Warning, this);
        Engine.EachFrame = Telemetry.Update;
    }

    public RunningEngine Engine { get; } = new();
    public AnalyticsAdapter Telemetry { get; }
    public string Folder { get; } = Directory.CreateTempSubdirectory("telemetry-").FullName;
    public bool CollectorIsUp { get; set; } = true;
    public string? Answer { get; set; }

    public NetworkRequestOptions[] Requests
    {
        get
        {
            lock (_requests)
                return [.. _requests];
        }
    }

    /// <summary>What the collector was sent, as "action player".</summary>
    public string[] Sent() => [.. Requests.Select(request =>
    {
        var body = JsonDocument.Parse(request.Body!).RootElement;
        return $"{body.GetProperty("action")} {body.GetProperty("userId")}".TrimEnd();
    })];

    /// <summary>Reads the file anew, as the next start of the program does.</summary>
    public void RestartStore() => DesktopJava.Register(Folder);

    /// <summary>Answers from another thread, as a network does.</summary>
    public async Task<NetworkRequestResult> SendNetworkRequest(NetworkRequestOptions options)
    {
        lock (_requests)
            _requests.Add(options);
        await Task.Delay(1).ConfigureAwait(false);
        return new NetworkRequestResult(CollectorIsUp) { result = Answer };
    }

    public void Dispose()
    {
        Telemetry.Dispose();
        App.IsEditor = false;
        Engine.Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
