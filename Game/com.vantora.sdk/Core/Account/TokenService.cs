namespace Vantora.Core;

using System.Text;

/// <summary>Keeps the session's credentials. Writes no log: nothing here may ever show a token.</summary>
public sealed class TokenService : ITokenService
{
    public const string PREF_ACCESS_TOKEN = "PREF_USER_TOKEN_ACCESS";
    public const string PREF_REFRESH_TOKEN = "PREF_USER_TOKEN_REFRESH";

    private readonly Token _token = new();
    private readonly IStorageProvider _storageProvider;
    private readonly IJsonSerializer? _jsonSerializer;
    private readonly SdkCoreStartupState _startupState;
    private readonly IEndpointProvider? _endpointResolver;
    private readonly INetworkRequestBridge? _networkRequestBridge;
    private readonly IWebPlatformBridge? _webPlatformBridge;
    private FrontendTokenStatus _frontendTokenStatus;

    public TokenService(
        string? deviceId,
        IJsonSerializer? jsonSerializer,
        IStorageProvider? storageProvider,
        SdkCoreStartupState? startupState,
        IEndpointProvider? endpointResolver,
        INetworkRequestBridge? networkRequestBridge,
        IWebPlatformBridge? webPlatformBridge)
    {
        _jsonSerializer = jsonSerializer;
        _storageProvider = storageProvider ?? new InMemoryStorageProvider();
        _startupState = startupState ?? new SdkCoreStartupState(0, false);
        _endpointResolver = endpointResolver;
        _networkRequestBridge = networkRequestBridge;
        _webPlatformBridge = webPlatformBridge;
        _token.DeviceId = IsWebGlPlayer() ? "" : deviceId;
    }

    public TokenService(
        string? deviceId,
        IJsonSerializer? jsonSerializer,
        IStorageProvider? storageProvider,
        IEndpointProvider? endpointResolver,
        INetworkRequestBridge? networkRequestBridge,
        IWebPlatformBridge? webPlatformBridge)
        : this(deviceId, jsonSerializer, storageProvider, null, endpointResolver, networkRequestBridge, webPlatformBridge)
    {
    }

    public FrontendTokenStatus FrontendTokenStatus => _frontendTokenStatus;

    public StringResult GetAccessToken() => Credential(_token.AccessToken, ErrorCode.Internal_AccessToken_Fetch_Failed);

    public StringResult GetRefreshToken() => Credential(_token.RefreshToken, ErrorCode.Internal_RefreshToken_Fetch_Failed);

    public StringResult GetDeviceId()
    {
        // The start-up state may have learnt the id after this service was built.
        var deviceId = string.IsNullOrWhiteSpace(_token.DeviceId) && !IsWebGlPlayer() ? _startupState.DeviceId : _token.DeviceId;
        return Credential(deviceId, ErrorCode.Internal_DeviceID_Fetch_Failed);
    }

    public StringResult GetExchangeCoinToken()
    {
        var accessToken = GetAccessToken();
        if (!accessToken.isSuccess) return new StringResult(false, "").WithErrorOf(accessToken);
        var deviceId = GetDeviceId();
        if (!deviceId.isSuccess) return new StringResult(false, "").WithErrorOf(deviceId);
        return new StringResult(true, Convert.ToBase64String(
            Encoding.UTF8.GetBytes($"jwt={accessToken.result}&deviceId={deviceId.result}")));
    }

    public async Task<ActionResult> RenewTokens()
    {
        var deviceId = GetDeviceId();
        if (!deviceId.isSuccess) return new ActionResult(false) { withoutVerdict = true }.WithErrorOf(deviceId);

        var refreshToken = _token.RefreshToken;
        var answer = await GetNetworkRequestBridge().SendNetworkRequest(new NetworkRequestOptions
        {
            Url = BuildUrl(ApiPath.RenewToken),
            Method = NetworkRequestMethod.POST,
            DeviceId = deviceId.result,
            Authorization = refreshToken,
        });

        // A player who has logged out meanwhile stays so; a pair that somebody else has brought meanwhile is as good.
        var renewed = _token.RefreshToken == refreshToken
            ? answer.isSuccess && TakeRenewedTokens(answer.result)
            : !string.IsNullOrWhiteSpace(_token.RefreshToken);
        return new ActionResult(renewed) { withoutVerdict = !renewed && answer.GaveNoVerdict };
    }

    public Task ClearTokens()
    {
        _token.AccessToken = "";
        _token.RefreshToken = "";
        return Task.CompletedTask;
    }

    public Task LoadSavedTokens()
    {
        _token.AccessToken = LoadFromStorage(PREF_ACCESS_TOKEN);
        _token.RefreshToken = LoadFromStorage(PREF_REFRESH_TOKEN);
        return Task.CompletedTask;
    }

    public Task SaveTokens(string? accessToken, string? refreshToken)
    {
        KeepUnlessBlank(accessToken, refreshToken);
        SaveToStorage(PREF_ACCESS_TOKEN, _token.AccessToken);
        SaveToStorage(PREF_REFRESH_TOKEN, _token.RefreshToken);
        return Task.CompletedTask;
    }

    public Task ClearSavedTokens()
    {
        SaveToStorage(PREF_ACCESS_TOKEN, "");
        SaveToStorage(PREF_REFRESH_TOKEN, "");
        return Task.CompletedTask;
    }

    public async Task<FrontendMessageResponseModel?> GetFrontendTokens()
    {
        _frontendTokenStatus = FrontendTokenStatus.Unknown;
        try
        {
            var message = SerializeOrThrow(new FrontendMessageRequestModel { action = "V1_Token", query = "" });
            var reply = await GetWebPlatformBridge().SendWebMessage(message);
            if (string.IsNullOrWhiteSpace(reply))
            {
                _frontendTokenStatus = FrontendTokenStatus.NoResponse;
                return null;
            }

            var model = DeserializeOrThrow<FrontendMessageResponseModel>(reply);
            _frontendTokenStatus = MapFrontendTokenStatus(model);
            return _frontendTokenStatus == FrontendTokenStatus.Available ? model : null;
        }
        catch (Exception)
        {
            if (_frontendTokenStatus == FrontendTokenStatus.Unknown) _frontendTokenStatus = FrontendTokenStatus.InvalidResponse;
            return null;
        }
    }

    public async Task<StringResult> UpgradeTokens(string? jwt, string? deviceId)
    {
        _token.DeviceId = deviceId;
        var answer = await GetNetworkRequestBridge().SendNetworkRequest(new NetworkRequestOptions
        {
            Url = BuildUrl(ApiPath.UpgradeToken),
            Method = NetworkRequestMethod.POST,
            DeviceId = deviceId,
            Body = SerializeOrThrow(new UpgradeTokensMessageRequestModel { token = jwt, gameId = _startupState.GameId }),
        });
        return new StringResult(answer.isSuccess, answer.result);
    }

    public Task SaveUpgradedTokens(string? rawString)
    {
        try
        {
            var data = DeserializeOrThrow<UpgradeTokensMessageResponseModel>(rawString)?.data ??
                throw new InvalidDataException("The answer to a token upgrade holds no tokens.");
            _token.AccessToken = data.accessToken;
            _token.RefreshToken = data.refreshToken;
            return Task.CompletedTask;
        }
        catch (Exception error)
        {
            return Task.FromException(error);
        }
    }

    internal static FrontendTokenStatus MapFrontendTokenStatus(FrontendMessageResponseModel? model) => model switch
    {
        null => FrontendTokenStatus.InvalidResponse,
        { status: "NotEmbedded" } => FrontendTokenStatus.NotEmbedded,
        { status: "NoResponse" } => FrontendTokenStatus.NoResponse,
        { status: "InvalidResponse" } => FrontendTokenStatus.InvalidResponse,
        _ when string.IsNullOrWhiteSpace(model.jwt) || string.IsNullOrWhiteSpace(model.deviceId) => FrontendTokenStatus.InvalidResponse,
        _ => FrontendTokenStatus.Available,
    };

    internal bool IsWebGlPlayer() => _startupState.IsWebPlayer;

    private static StringResult Credential(string? value, ErrorCode missing) =>
        string.IsNullOrWhiteSpace(value) ? new StringResult(false, "") { errorCode = missing } : new StringResult(true, value);

    private bool TakeRenewedTokens(string? body)
    {
        RenewTokenMessageResponse? data;
        try
        {
            data = DeserializeOrThrow<RenewTokenMessageResponseModel>(body)?.data;
        }
        catch (Exception)
        {
            return false;
        }

        return data is not null && KeepUnlessBlank(data.accessToken, data.refreshToken);
    }

    /// <summary>A blank token never replaces one that is held: that would end the session without anybody having asked for it.</summary>
    private bool KeepUnlessBlank(string? accessToken, string? refreshToken)
    {
        var hasAccess = !string.IsNullOrWhiteSpace(accessToken);
        var hasRefresh = !string.IsNullOrWhiteSpace(refreshToken);
        if (hasAccess) _token.AccessToken = accessToken;
        if (hasRefresh) _token.RefreshToken = refreshToken;
        return hasAccess || hasRefresh;
    }

    private string LoadFromStorage(string key) => _storageProvider.Exists(key) ? _storageProvider.GetString(key, "") ?? "" : "";

    private void SaveToStorage(string key, string? value)
    {
        _storageProvider.SetString(key, value);
        _storageProvider.Save();
    }

    private string SerializeOrThrow(object value) => Json().Serialize(value);

    private T? DeserializeOrThrow<T>(string? raw) => Json().Deserialize<T>(raw);

    private IJsonSerializer Json() => _jsonSerializer ??
        throw new InvalidOperationException("IJsonSerializer is required for TokenService JSON operations.");

    private string BuildUrl(string relativePath) => _endpointResolver?.BuildUrl(relativePath) ?? relativePath;

    private INetworkRequestBridge GetNetworkRequestBridge() => _networkRequestBridge ??
        throw new InvalidOperationException("INetworkRequestBridge is required for TokenService.");

    private IWebPlatformBridge GetWebPlatformBridge() => _webPlatformBridge ??
        throw new InvalidOperationException("IWebPlatformBridge is required for TokenService.");

    /// <summary>For a host without a store: the session ends with the service.</summary>
    private sealed class InMemoryStorageProvider : IStorageProvider
    {
        private readonly Dictionary<string, string> _values = new(StringComparer.Ordinal);

        public bool Exists(string key) => _values.ContainsKey(key);
        public string? GetString(string key, string? defaultValue) => _values.GetValueOrDefault(key, defaultValue!);
        public void SetString(string key, string? value) => _values[key] = value ?? "";
        public void Delete(string key) => _values.Remove(key);

        public void Save()
        {
        }
    }
}
