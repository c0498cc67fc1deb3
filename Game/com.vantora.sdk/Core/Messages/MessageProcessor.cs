namespace Vantora.Core;

/// <summary>Does what the platform's pages ask for.</summary>
public sealed class MessageProcessor
{
    private readonly ITokenService _tokenService;
    private readonly ILoginService _loginService;
    private readonly SdkCoreFlowCoordinator? _flowCoordinator;
    private readonly IWebViewBridge? _webViewBridge;
    private readonly IWebPlatformBridge? _webPlatformBridge;
    private readonly IBrowserLauncher? _browserLauncher;
    private readonly SdkCoreStartupState _startupState;
    private readonly ILogger _logger;

    public MessageProcessor(
        ITokenService tokenService,
        IUserInfoService userInfoService,
        ILoginService loginService,
        IUserBindingService userBindingService,
        SdkCoreFlowCoordinator? flowCoordinator,
        IWebViewBridge? webViewBridge,
        IWebPlatformBridge? webPlatformBridge,
        IBrowserLauncher? browserLauncher,
        SdkCoreStartupState? startupState,
        ILogger? logger)
    {
        _tokenService = tokenService;
        _loginService = loginService;
        _flowCoordinator = flowCoordinator;
        _webViewBridge = webViewBridge;
        _webPlatformBridge = webPlatformBridge;
        _browserLauncher = browserLauncher;
        _startupState = startupState ?? new SdkCoreStartupState(0, false);
        _logger = logger ?? new LoggerProvider("Vantora SDK").GetLogger("Message Processor");
    }

    public MessageProcessor(
        ITokenService tokenService,
        IUserInfoService userInfoService,
        ILoginService loginService,
        IUserBindingService userBindingService)
        : this(tokenService, userInfoService, loginService, userBindingService, null, null, null, null, null, null)
    {
    }

    public event Action? OnUserInfoUpdated;
    public event Func<SdkTopUpCompletionMessage, Task>? OnTopUpCompleted;

    public Task HandleReceivedMessageAsync(string? path, IReadOnlyDictionary<string, string>? args) =>
        HandleReceivedMessageAsync(SdkWebViewMessageParser.Parse(path, args));

    public async Task HandleReceivedMessageAsync(SdkWebViewMessage? message)
    {
        if (message is null) return;
        _logger.Info($"message.received: path={message.Path}, args={string.Join(", ", message.Arguments.Keys)}");
        switch (message.Path)
        {
            case MessagePath.UserLogin:
                if (!HasTokens(message)) return;
                Flow().StopWebViewLoginSession();
                Flow().CloseWebView();
                await SaveTokensAsync(message);
                Flow().RaiseWebViewLoginCompleted();
                return;
            case MessagePath.BindGame:
                if (!HasTokens(message)) return;
                Flow().StopGuestAccountBindSession();
                Flow().CloseWebView();
                await SaveTokensAsync(message);
                Flow().RaiseGuestBindGameAccountCompleted();
                return;
            case MessagePath.SaveToken:
                if (HasTokens(message)) await SaveTokensAsync(message);
                return;
            case MessagePath.Close:
                Flow().CloseWebView();
                return;
            case MessagePath.OpenUrl:
                OpenExternally(message);
                if (_flowCoordinator is { IsFloatingButtonAccountWebViewSession: false }) _flowCoordinator.CloseWebView();
                return;
            case MessagePath.UpdateUserInfo:
                OnUserInfoUpdated?.Invoke();
                return;
            case MessagePath.TopUpCompleted:
            case MessagePath.PaymentCompleted:
                await RaiseTopUpCompletedAsync(CreateTopUpCompletionMessage(message.Path, message.Arguments));
                return;
            case MessagePath.Logout:
                Flow().CloseWebView();
                await _loginService.Logout();
                return;
            case MessagePath.HideButton:
                Flow().RaiseFloatingButtonHide();
                return;
            case MessagePath.ShowButton:
                Flow().RaiseFloatingButtonShow();
                return;
        }
    }

    /// <summary>For messages that nobody waits for: what goes wrong ends up in the log.</summary>
    public async Task ObserveHandleReceivedMessageAsync(string? path, IReadOnlyDictionary<string, string>? args)
    {
        var message = SdkWebViewMessageParser.Parse(path, args);
        try
        {
            await HandleReceivedMessageAsync(message);
        }
        catch (OperationCanceledException)
        {
            _logger.Info($"message.processing.canceled: path={message.Path}");
        }
        catch (Exception error)
        {
            _logger.Error(error);
        }
    }

    /// <summary>Links into the app come from anyone, so they may do less than the platform's own pages.</summary>
    internal Task ObserveDeepLinkAsync(string? path, IReadOnlyDictionary<string, string>? args)
    {
        var name = SdkWebViewMessageParser.NormalizePath(path);
        if (DeepLinkRules.ReasonToRefuse(name, _flowCoordinator) is not { } reason) return ObserveHandleReceivedMessageAsync(path, args);
        LogSkipped(name, reason);
        return Task.CompletedTask;
    }

    public static SdkTopUpCompletionMessage CreateTopUpCompletionMessage(string? path, IReadOnlyDictionary<string, string>? args) => new()
    {
        Source = nameof(MessageProcessor),
        Path = SdkWebViewMessageParser.NormalizePath(path),
        OrderId = TryGetValue(args, "orderId"),
        ShouldRefreshProfile = ParseRefreshFlag(args),
    };

    /// <summary>Only a plain "no" is one. Older pages call the argument "refreshProfile".</summary>
    public static bool ParseRefreshFlag(IReadOnlyDictionary<string, string>? args)
    {
        var flag = TryGetValue(args, "shouldRefreshProfile") ?? TryGetValue(args, "refreshProfile");
        return !string.Equals(flag, "false", StringComparison.OrdinalIgnoreCase) && flag != "0";
    }

    public static string? TryGetValue(IReadOnlyDictionary<string, string>? args, string key) => args?.GetValueOrDefault(key);

    public static bool TryGetRequiredArg(IReadOnlyDictionary<string, string>? args, string key, out string value)
    {
        value = TryGetValue(args, key) ?? "";
        return !string.IsNullOrWhiteSpace(value);
    }

    public IWebViewBridge GetWebViewBridge() => _webViewBridge ??
        throw new InvalidOperationException("IWebViewBridge is required for MessageProcessor.");

    public IWebPlatformBridge GetWebPlatformBridge() => _webPlatformBridge ??
        throw new InvalidOperationException("IWebPlatformBridge is required for MessageProcessor.");

    public IBrowserLauncher GetBrowserLauncher() => _browserLauncher ??
        throw new InvalidOperationException("IBrowserLauncher is required for MessageProcessor.");

    private SdkCoreFlowCoordinator Flow() => _flowCoordinator ??
        throw new InvalidOperationException("SdkCoreFlowCoordinator is required for MessageProcessor.");

    private bool HasTokens(SdkWebViewMessage message)
    {
        var args = message.Arguments;
        if (TryGetRequiredArg(args, "accessToken", out _) && TryGetRequiredArg(args, "refreshToken", out _)) return true;
        LogSkipped(message.Path, "missing required token arguments");
        return false;
    }

    private Task SaveTokensAsync(SdkWebViewMessage message) =>
        _tokenService.SaveTokens(message.Arguments["accessToken"], message.Arguments["refreshToken"]);

    private void OpenExternally(SdkWebViewMessage message)
    {
        if (!TryGetRequiredArg(message.Arguments, "url", out var url)) return;
        if (!WebAddress.IsOne(url))
        {
            LogSkipped(message.Path, "only http and https addresses are opened");
            return;
        }

        if (_startupState.Platform == "WebGL") GetWebPlatformBridge().OpenUrl(url);
        else GetBrowserLauncher().OpenUrl(url);
        if (_flowCoordinator is not null) _flowCoordinator.AwaitsReturnFromBrowser = true;
    }

    private async Task RaiseTopUpCompletedAsync(SdkTopUpCompletionMessage message)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(OnTopUpCompleted)) await handler(message);
    }

    private void LogSkipped(string path, string reason) => _logger.Warn($"message.skipped: path={path}, reason={reason}.");
}
