namespace Vantora.Core;

using System.Globalization;

/// <summary>The link between the platform account and the game account. Keeps no state: every question goes to the platform.</summary>
public sealed class UserBindingService : IUserBindingService
{
    private readonly ITokenService _tokenService;
    private readonly ILogger _logger;
    private readonly IJsonSerializer? _jsonSerializer;
    private readonly SdkCoreStartupState _startupState;
    private readonly SdkCoreSessionState _sessionState;
    private readonly SdkCoreFlowCoordinator? _flowCoordinator;
    private readonly CancellationToken _externalCancellationToken;
    private readonly IEndpointProvider? _endpointResolver;
    private readonly INetworkRequestBridge? _networkRequestBridge;

    public UserBindingService(
        ITokenService tokenService,
        ILogger? logger,
        IJsonSerializer? jsonSerializer,
        SdkCoreStartupState? startupState,
        SdkCoreSessionState? sessionState,
        SdkCoreFlowCoordinator? flowCoordinator,
        CancellationToken externalCancellationToken,
        IEndpointProvider? endpointResolver,
        INetworkRequestBridge? networkRequestBridge)
    {
        _tokenService = tokenService;
        _logger = logger ?? new LoggerProvider("Vantora SDK").GetLogger("User Binding Service");
        _jsonSerializer = jsonSerializer;
        _startupState = startupState ?? new SdkCoreStartupState(0, false);
        _sessionState = sessionState ?? new SdkCoreSessionState();
        _flowCoordinator = flowCoordinator;
        _externalCancellationToken = externalCancellationToken;
        _endpointResolver = endpointResolver;
        _networkRequestBridge = networkRequestBridge;
    }

    public UserBindingService(
        ITokenService tokenService,
        ILogger? logger,
        IJsonSerializer? jsonSerializer,
        IEndpointProvider? endpointResolver,
        INetworkRequestBridge? networkRequestBridge)
        : this(tokenService, logger, jsonSerializer, null, null, null, CancellationToken.None, endpointResolver, networkRequestBridge)
    {
    }

    public event Action<UserBinding>? OnUserBindingUpdated;

    public async Task<UserBindingResult> GetBindingState()
    {
        var deviceId = _tokenService.GetDeviceId();
        if (!deviceId.isSuccess) return new UserBindingResult(false).WithErrorOf(deviceId);
        var accessToken = _tokenService.GetAccessToken();
        if (!accessToken.isSuccess) return new UserBindingResult(false).WithErrorOf(accessToken);

        var answer = await GetNetworkRequestBridge().SendNetworkRequest(new NetworkRequestOptions
        {
            Url = BuildUrl(ApiPath.GetBindingState) + GameIdText(),
            DeviceId = deviceId.result,
            Authorization = accessToken.result,
        });
        if (!answer.isSuccess) return new UserBindingResult(false).WithErrorOf(answer);

        if (Read<UserBindingStateResponseModel>(answer.result, out var error)?.data is not { } data) return Unreadable(error);
        return new UserBindingResult(true) { isBound = data.isBound, gameAccountId = data.gameAccount };
    }

    public async Task<UserBindingResult> BindingPlatformUser()
    {
        var deviceId = _tokenService.GetDeviceId();
        if (!deviceId.isSuccess) return new UserBindingResult(false) { errorCode = deviceId.errorCode };
        var accessToken = _tokenService.GetAccessToken();
        if (!accessToken.isSuccess) return new UserBindingResult(false) { errorCode = accessToken.errorCode };

        var gameAccount = _sessionState.GameAccountId;
        _logger.Info($"binding.request: gameId={GameIdText()} gameAccount={gameAccount}");
        string body;
        try
        {
            body = Json().Serialize(new BindingUserPlatformRequestModel { gameId = GameIdText(), gameAccount = gameAccount });
        }
        catch (Exception error)
        {
            return Unreadable(error);
        }

        var answer = await GetNetworkRequestBridge().SendNetworkRequest(new NetworkRequestOptions
        {
            Url = BuildUrl(ApiPath.BindingPlatformUser),
            Method = NetworkRequestMethod.POST,
            DeviceId = deviceId.result,
            Authorization = accessToken.result,
            Body = body,
        });
        return answer.isSuccess ? TakeBinding(answer.result, gameAccount) : Refusal(answer.result);
    }

    public async Task<ActionResult> BindingGuestUser()
    {
        var flow = _flowCoordinator ??
            throw new InvalidOperationException("SdkCoreFlowCoordinator is required for guest binding flow.");
        var outcome = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        using var shutdown = _externalCancellationToken.Register(() => outcome.TrySetResult(false));
        flow.RegisterGuestBindCompletedListener(() => outcome.TrySetResult(true));
        flow.RegisterGuestBindCanceledListener(() => outcome.TrySetResult(false));
        _ = flow.OpenGuestAccountBindUrl().ContinueWith(
            open => outcome.TrySetException(open.Exception!.GetBaseException()),
            CancellationToken.None,
            TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously,
            TaskScheduler.Default);
        return new ActionResult(await outcome.Task);
    }

    public void AddUserBindingCompletedListener(Action<UserBinding> action) => OnUserBindingUpdated += action;

    public void RemoveUserBindingCompletedListener(Action<UserBinding> action) => OnUserBindingUpdated -= action;

    public void RemoveAllUserBindingCompletedListener() => OnUserBindingUpdated = null;

    private UserBindingResult TakeBinding(string? body, string sentAccount)
    {
        if (Read<BindingUserPlatformResponseModel>(body, out var error)?.data is not { } data) return Unreadable(error);
        var account = string.IsNullOrWhiteSpace(data.gameAccount) ? sentAccount : data.gameAccount;
        var isBound = !string.IsNullOrWhiteSpace(account);
        OnUserBindingUpdated?.Invoke(new UserBinding { GameAccount = account, IsBound = isBound });
        return new UserBindingResult(true) { gameAccountId = account, isBound = isBound };
    }

    /// <summary>The platform's own error number tells the game why.</summary>
    private UserBindingResult Refusal(string? body)
    {
        var envelope = Read<NetworkResponseErrorModel>(body, out var error);
        return new UserBindingResult(false) { errorCode = (ErrorCode)(envelope?.errorCode ?? 0), errorException = error };
    }

    private static UserBindingResult Unreadable(Exception? error) =>
        new(false) { errorCode = ErrorCode.Internal_Json_Process_Failed, errorException = error };

    private T? Read<T>(string? body, out Exception? error) where T : class
    {
        error = null;
        try
        {
            return Json().Deserialize<T>(body) ?? throw new InvalidDataException("The platform's answer is empty.");
        }
        catch (Exception caught)
        {
            error = caught;
            return null;
        }
    }

    private string GameIdText() => _startupState.GameId.ToString(CultureInfo.InvariantCulture);

    private IJsonSerializer Json() => _jsonSerializer ??
        throw new InvalidOperationException("IJsonSerializer is required for UserBindingService.");

    private string BuildUrl(string relativePath) => _endpointResolver?.BuildUrl(relativePath) ?? relativePath;

    private INetworkRequestBridge GetNetworkRequestBridge() => _networkRequestBridge ??
        throw new InvalidOperationException("INetworkRequestBridge is required for UserBindingService.");
}
