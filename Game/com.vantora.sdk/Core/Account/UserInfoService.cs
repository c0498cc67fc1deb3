namespace Vantora.Core;

public sealed class UserInfoService : IUserInfoService
{
    private readonly ITokenService _tokenService;
    private readonly ILogger _logger;
    private readonly UserInfo _userInfo = new();
    private readonly IJsonSerializer? _jsonSerializer;
    private readonly IEndpointProvider? _endpointResolver;
    private readonly INetworkRequestBridge? _networkRequestBridge;

    public UserInfoService(
        ITokenService tokenService,
        ILogger? logger,
        IJsonSerializer? jsonSerializer,
        IEndpointProvider? endpointResolver,
        INetworkRequestBridge? networkRequestBridge)
    {
        _tokenService = tokenService;
        _logger = logger ?? new LoggerProvider("Vantora SDK").GetLogger("User Info Service");
        _jsonSerializer = jsonSerializer;
        _endpointResolver = endpointResolver;
        _networkRequestBridge = networkRequestBridge;
    }

    public event Action<UserInfo>? OnUserInfoUpdated;

    public async Task<UserInfoResult> UpdateUserInfo()
    {
        var result = await FetchUserInfoAsync();
        if (result.isSuccess)
            OnUserInfoUpdated?.Invoke(new UserInfo { UserId = result.userId, Guest = result.isGuest, Coins = result.coins });
        return result;
    }

    public async Task<UserInfoResult> FetchUserInfoAsync()
    {
        var deviceId = _tokenService.GetDeviceId();
        if (!deviceId.isSuccess) return new UserInfoResult(false).WithErrorOf(deviceId);

        var answer = await GetNetworkRequestBridge().SendNetworkRequest(new NetworkRequestOptions
        {
            Url = BuildUrl(ApiPath.GetUserInfo),
            DeviceId = deviceId.result,
            Authorization = _tokenService.GetAccessToken().result,
        });
        if (!answer.isSuccess) return new UserInfoResult(false) { withoutVerdict = answer.GaveNoVerdict };

        UserInfoMessageResponse? data;
        try
        {
            data = _jsonSerializer?.Deserialize<UserInfoMessageResponseModel>(answer.result)?.data;
        }
        catch (Exception error)
        {
            return Unreadable(answer, error);
        }

        if (data is null) return Unreadable(answer, null);
        _userInfo.UserId = data.userId;
        _userInfo.Guest = data.guest;
        _userInfo.Coins = data.coins;
        return Held();
    }

    public Task<UserInfoResult> GetUserInfo() => Task.FromResult(Held());

    public Task Clear()
    {
        _userInfo.UserId = "";
        _userInfo.Guest = false;
        _userInfo.Coins = 0;
        return Task.CompletedTask;
    }

    public BooleanResult RemoveAllUserInfoUpdatedListener()
    {
        OnUserInfoUpdated = null;
        return new BooleanResult(true, true);
    }

    private static UserInfoResult Unreadable(NetworkRequestResult answer, Exception? error) => new(false)
    {
        errorCode = ErrorCode.Internal_Json_Process_Failed,
        errorException = error,
        withoutVerdict = answer.GaveNoVerdict,
    };

    private UserInfoResult Held() => new(true) { userId = _userInfo.UserId, isGuest = _userInfo.Guest, coins = _userInfo.Coins };

    private string BuildUrl(string relativePath) => _endpointResolver?.BuildUrl(relativePath) ?? relativePath;

    private INetworkRequestBridge GetNetworkRequestBridge() => _networkRequestBridge ??
        throw new InvalidOperationException("INetworkRequestBridge is required for UserInfoService.");
}
