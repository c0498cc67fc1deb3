namespace Vantora.Core;

/// <summary>Learns at start what the SDK runs on, and derives the application's link scheme.</summary>
public sealed class SdkEnvironmentResolver
{
    internal const string SDK_VERSION = "v2.2.3";

    private static readonly string[] KnownPlatforms = ["Windows", "macOS", "Linux", "Android", "iOS", "WebGL"];

    private readonly ILogger _logger;
    private readonly IRuntimeInfoProvider _runtimeInfoProvider;
    private readonly ISettingsProvider _settingsProvider;
    private readonly string _sdkName;

    public SdkEnvironmentResolver(
        ILogger logger, IRuntimeInfoProvider runtimeInfoProvider, ISettingsProvider settingsProvider, string? sdkName)
    {
        _logger = logger ?? throw new ArgumentNullException(nameof(logger));
        _runtimeInfoProvider = runtimeInfoProvider ?? throw new ArgumentNullException(nameof(runtimeInfoProvider));
        _settingsProvider = settingsProvider ?? throw new ArgumentNullException(nameof(settingsProvider));
        _sdkName = sdkName ?? "";
    }

    public Task ResolveAsync(SdkCoreStartupState startupState)
    {
        ArgumentNullException.ThrowIfNull(startupState);
        startupState.RuntimeMode = string.IsNullOrWhiteSpace(ReadEndpoint()) ? SdkRuntimeMode.Production : SdkRuntimeMode.Sandbox;
        _logger.Info("Startup system-info: begin.");
        _logger.Info($"Startup version: {SDK_VERSION}.");
        _logger.Info($"Startup environment: {startupState.RuntimeMode}.");

        startupState.Platform = _runtimeInfoProvider.Platform;
        startupState.IsEditor = _runtimeInfoProvider.IsEditor;
        startupState.SupportsAccelerometer = _runtimeInfoProvider.SupportsAccelerometer;
        LogPlatform(startupState);

        startupState.DeviceId = _runtimeInfoProvider.DeviceId ?? "";
        _logger.Info($"Startup device-id: {MaskDeviceId(startupState.DeviceId)}.");
        startupState.Schema = SchemaOf(_runtimeInfoProvider.ApplicationIdentifier);
        _logger.Info($"Startup schema: {startupState.Schema}.");
        _logger.Info("Startup system-info: end.");
        return Task.CompletedTask;
    }

    /// <summary>Enough of the id to recognise a device in a log, too little to use it.</summary>
    public static string MaskDeviceId(string? value)
    {
        if (string.IsNullOrWhiteSpace(value)) return "";
        return value.Length <= 4 ? "***" : $"{value[..2]}***{value[^2..]}";
    }

    private string? ReadEndpoint()
    {
        try
        {
            return _settingsProvider.Endpoint;
        }
        catch (Exception error)
        {
            _logger.Warn($"Settings load failed: {error.Message}. Falling back to default values.");
            return null;
        }
    }

    private void LogPlatform(SdkCoreStartupState state)
    {
        if (state.IsEditor) _logger.Info("Startup platform: Editor.");
        else if (state.IsZembra && state.Platform == "Android") _logger.Info("Startup platform: Zembra.");
        else if (KnownPlatforms.Contains(state.Platform)) _logger.Info($"Startup platform: {state.Platform}.");
        else
        {
            _logger.Info("Startup platform: Unsupported.");
            _logger.Warn($"Startup platform unsupported: {state.Platform}.");
        }
    }

    private string SchemaOf(string? applicationIdentifier) =>
        DeepLinkSchemeUtility.Compute(string.IsNullOrWhiteSpace(applicationIdentifier) ? _sdkName : applicationIdentifier);
}
