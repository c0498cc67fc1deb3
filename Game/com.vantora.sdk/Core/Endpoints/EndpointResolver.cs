namespace Vantora.Core;

/// <summary>Finds the platform's address: an override wins; otherwise the saved or built-in settings are refreshed and probed.</summary>
public sealed class EndpointResolver : IEndpointProvider
{
    public const string SDK_ENDPOINT_PREFS_KEY = "VANTORA_SDK_DOMAIN_V2";
    public const string SDK_ENDPOINT_CACHE_FILE_NAME = "VANTORA_SDK_DOMAIN_V2";

    private readonly ILogger? _logger;
    private readonly ISettingsProvider? _settingsProvider;
    private readonly INetworkRequestBridge? _networkRequestBridge;
    private readonly IJsonSerializer? _jsonSerializer;
    private readonly EndpointSettings _endpointSettings;
    private readonly EndpointSettingsStore _store;

    /// <summary>Sandbox or production is decided anew at each resolution, by the settings provider's endpoint.</summary>
    public EndpointResolver(
        ILogger? logger,
        ISettingsProvider? settingsProvider,
        SdkRuntimeMode runtimeMode,
        INetworkRequestBridge? networkRequestBridge,
        IRuntimeInfoProvider? runtimeInfoProvider,
        IStorageProvider? storageProvider,
        IJsonSerializer? jsonSerializer,
        string? initialEndpoint,
        EndpointSettings? endpointSettings = null)
    {
        _logger = logger;
        _settingsProvider = settingsProvider;
        _networkRequestBridge = networkRequestBridge;
        _jsonSerializer = jsonSerializer;
        _endpointSettings = endpointSettings ?? new EndpointSettings();
        _store = new EndpointSettingsStore(logger, runtimeInfoProvider, storageProvider, jsonSerializer, _endpointSettings);
        CurrentEndpoint = initialEndpoint ?? "";
    }

    public string CurrentEndpoint { get; private set; }

    public async Task<StringResult> GetLatestEndpointAsync()
    {
        var endpoint = ReadOverride();
        var sandbox = endpoint.Length > 0;
        _logger?.Info(sandbox ? "Endpoint decision: Sandbox selected." : "Endpoint decision: Production selected.");
        var result = sandbox ? new StringResult(true, endpoint) : await ResolveProductionAsync();
        CurrentEndpoint = result.isSuccess ? result.result ?? "" : "";
        return result;
    }

    public string BuildUrl(string? relativePath)
    {
        if (string.IsNullOrEmpty(relativePath)) return CurrentEndpoint;
        var root = CurrentEndpoint.TrimEnd('/');
        var path = relativePath.TrimStart('/');
        if (root.Length > 0) return $"{root}/{path}";
        return relativePath.StartsWith('/') ? relativePath : "/" + path;
    }

    private string ReadOverride()
    {
        try
        {
            return _settingsProvider?.Endpoint?.Trim() ?? "";
        }
        catch (Exception error)
        {
            _logger?.Warn($"Endpoint override read failed: {error.Message}. Falling back to production endpoint resolution.");
            return "";
        }
    }

    private async Task<StringResult> ResolveProductionAsync()
    {
        var defaults = _endpointSettings.Defaults();
        var saved = _store.Load();
        if (saved is null) _logger?.Warn("Endpoint settings: saved copy invalid; using defaults.");
        if (saved is null || _endpointSettings.IsCertain)
        {
            _logger?.Info("Endpoint settings: using embedded defaults.");
            return await ResolveFromAsync(defaults);
        }

        var result = await ResolveFromAsync(saved);
        if (result.isSuccess || saved.IsSameAs(defaults)) return result;

        // The platform may have moved since the settings were saved; without this nothing would ever reach it again.
        var again = await ResolveFromAsync(defaults);
        return again.isSuccess ? again : result;
    }

    private async Task<StringResult> ResolveFromAsync(APIConfig current)
    {
        var update = await TryUpdateSettings(current);
        if (update.isSuccess && await GetAvailableUrl(update.result) is { isSuccess: true } fresh) return Settle(update.result!, fresh);

        var known = await GetAvailableUrl(current);
        if (known.isSuccess) return Settle(current, known);
        known.errorException ??= update.errorException;
        return known;
    }

    private StringResult Settle(APIConfig settings, StringResult answer)
    {
        _store.Save(settings);
        _logger?.Info("Endpoint resolution: production endpoint resolved.");
        return answer;
    }

    private async Task<ActionResult<APIConfig>> TryUpdateSettings(APIConfig current)
    {
        foreach (var url in current.config ?? [])
        {
            var answer = await SendAsync(url);
            if (!answer.isSuccess) continue;
            var json = _jsonSerializer ?? throw MissingSerializer();
            try
            {
                var settings = json.Deserialize<APIConfig>(answer.result);
                _logger?.Info("Endpoint config-update: payload parsed.");
                return new ActionResult<APIConfig>(true, settings);
            }
            catch (Exception error)
            {
                _logger?.Error(error);
                _logger?.Error("Endpoint config-update: payload parse failed.");
            }
        }

        _logger?.Warn("Endpoint config-update: all remote sources unavailable; keeping current settings.");
        return new ActionResult<APIConfig>(false, null) { errorMessage = "All remote configs unreachable or invalid." };
    }

    private async Task<StringResult> GetAvailableUrl(APIConfig? settings)
    {
        if (settings?.login is not { Length: > 0 }) return Unavailable("No login endpoints are configured.", null);

        object? reason = null;
        Exception? exception = null;
        foreach (var url in settings.login)
        {
            NetworkRequestResult answer;
            try
            {
                answer = await SendAsync(url + ApiPath.EndpointTest);
            }
            catch (Exception error)
            {
                return Unavailable(error, error);
            }

            if (answer.isSuccess) return new StringResult(true, url);
            reason = answer.errorMessage ?? answer.errorException;
            exception = answer.errorException;
        }

        return Unavailable(reason ?? "No available login endpoint could be resolved.", exception);
    }

    private Task<NetworkRequestResult> SendAsync(string url)
    {
        var bridge = _networkRequestBridge ??
            throw new InvalidOperationException("INetworkRequestBridge is required for EndpointResolver.");
        return bridge.SendNetworkRequest(new NetworkRequestOptions { Url = url });
    }

    internal static InvalidOperationException MissingSerializer() =>
        new("IJsonSerializer is required for EndpointResolver JSON operations.");

    private static StringResult Unavailable(object reason, Exception? exception) =>
        new(false, "") { errorMessage = reason, errorException = exception };
}
