namespace Vantora.Core;

/// <summary>Builds the core's services from a host's options, and joins their news into one stream of events.</summary>
public sealed class DefaultSdkComposition
{
    private const string Source = nameof(DefaultSdkComposition);

    private IMessageReceiver? _webViewReceiver;
    private IMessageReceiver? _webPlatformReceiver;
    private IMessageReceiver? _deepLinkReceiver;

    private DefaultSdkComposition(
        SdkCoreFlowCoordinator flowCoordinator,
        IEndpointProvider endpointResolver,
        ITokenService tokenService,
        LoginService loginService,
        IUserInfoService userInfoService,
        IUserBindingService userBindingService)
    {
        FlowCoordinator = flowCoordinator;
        EndpointResolver = endpointResolver;
        TokenService = tokenService;
        LoginService = loginService;
        UserInfoService = userInfoService;
        UserBindingService = userBindingService;
    }

    public SdkCoreFlowCoordinator FlowCoordinator { get; }
    public IEndpointProvider EndpointResolver { get; }
    public ITokenService TokenService { get; }
    public LoginService LoginService { get; }
    public IUserInfoService UserInfoService { get; }
    public IUserBindingService UserBindingService { get; }

    public static DefaultSdkComposition Create(
        SdkCoreOptions? options,
        SdkCoreStartupState startupState,
        SdkCoreSessionState sessionState,
        SdkCoreLifecycleState lifecycleState,
        SdkCoreEventRelay eventRelay)
    {
        options ??= new SdkCoreOptions();
        var loggers = options.LoggerProvider ?? new LoggerProvider(options.SdkName);
        var logger = loggers.GetLogger("Core");
        var bridges = ResolvedBridges.From(options, logger);
        var providers = ResolvedProviders.From(options, logger);
        var cancellation = lifecycleState.CancellationScope.Token;

        var endpoints = options.EndpointProvider ?? CreateEndpointResolver(options, loggers, bridges, providers);
        var urls = options.WebViewUrlProvider ??
            new SdkWebViewUrlProvider(endpoints, options.DefaultWebViewUrlOverride, options.PaymentWebViewUrlOverride);
        var tokens = new TokenService(
            startupState.DeviceId, providers.Json, providers.Storage, startupState, endpoints, bridges.NetworkRequest, bridges.WebPlatform);
        var flow = new SdkCoreFlowCoordinator(
            startupState, sessionState, eventRelay, tokens, urls, bridges.WebView, () => startupState.SupportsAccelerometer);
        var userInfo = new UserInfoService(
            tokens, loggers.GetLogger("User Info Service"), providers.Json, endpoints, bridges.NetworkRequest);
        var login = new LoginService(
            tokens, userInfo, loggers.GetLogger("Login Service"), startupState, sessionState, flow, cancellation,
            endpoints, providers.Browser, bridges.Zembra, bridges.WebView);
        var binding = new UserBindingService(
            tokens, loggers.GetLogger("User Binding Service"), providers.Json, startupState, sessionState, flow, cancellation,
            endpoints, bridges.NetworkRequest);
        var messages = new MessageProcessor(
            tokens, userInfo, login, binding, flow, bridges.WebView, bridges.WebPlatform, providers.Browser, startupState,
            loggers.GetLogger("Message Processor"));

        var composition = new DefaultSdkComposition(flow, endpoints, tokens, login, userInfo, binding);
        composition.WireEvents(messages, eventRelay, logger);
        composition.CreateReceivers(messages, bridges, startupState);
        return composition;
    }

    public void StopBackgroundWork() => LoginService.StopBackgroundWork();

    public void DisposeReceivers()
    {
        _webViewReceiver?.Dispose();
        _webPlatformReceiver?.Dispose();
        _deepLinkReceiver?.Dispose();
    }

    public string GetSelectedReceiverName()
    {
        if (_webPlatformReceiver is not null) return "WebGL";
        if (_deepLinkReceiver is not null) return "DeepLink";
        return _webViewReceiver is not null ? "WebView" : "None";
    }

    private static EndpointResolver CreateEndpointResolver(
        SdkCoreOptions options, LoggerProvider loggers, ResolvedBridges bridges, ResolvedProviders providers)
    {
        var settings = new EndpointSettingsProvider(options.EndpointOverride);
        return new EndpointResolver(
            loggers.GetLogger("EndPointResolver"), settings, settings.RuntimeMode, bridges.NetworkRequest,
            providers.RuntimeInfo, providers.Storage, providers.Json, "", options.EndpointSettings);
    }

    private void WireEvents(MessageProcessor messages, SdkCoreEventRelay relay, ILogger logger)
    {
        LoginService.OnUserLoggedIn += () => relay.RaiseUserLoggedIn(Source);
        LoginService.OnUserLoggedOut += () => relay.RaiseUserLoggedOut(Source);
        LoginService.OnTokenRenewed += () =>
        {
            relay.RaiseTokenRenewed(Source);
            _ = HandTokensToOpenPageAsync(logger);
        };
        UserInfoService.OnUserInfoUpdated += user => relay.RaiseUserInfoUpdated(user, Source);
        UserBindingService.OnUserBindingUpdated += binding => relay.RaiseUserBindingCompleted(binding, Source);
        messages.OnUserInfoUpdated += () => _ = LogFailure(UserInfoService.UpdateUserInfo, logger);
        messages.OnTopUpCompleted += message =>
        {
            LogFailure(() => relay.RaiseTopUpCompleted(message, Source), logger);
            return Task.CompletedTask;
        };
    }

    private async Task HandTokensToOpenPageAsync(ILogger logger)
    {
        LogFailure(FlowCoordinator.SetWebViewBridgeEmbedData, logger);
        if (FlowCoordinator.GetWebViewBridge() is { } webView) await LogFailure(() => webView.ExecuteJsFunction(""), logger);
    }

    private static void LogFailure(Action step, ILogger logger)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            logger.Error(error);
        }
    }

    private static async Task LogFailure(Func<Task> step, ILogger logger)
    {
        try
        {
            await step();
        }
        catch (Exception error)
        {
            logger.Error(error);
        }
    }

    private void CreateReceivers(MessageProcessor messages, ResolvedBridges bridges, SdkCoreStartupState startupState)
    {
        _webViewReceiver = new WebViewMessageReceiver(messages, bridges.WebView);
        if (startupState.IsWebPlayer) _webPlatformReceiver = new WebGLMessageReceiver(messages, bridges.WebPlatform);
        else if (!startupState.IsZembra) _deepLinkReceiver = new DeepLinkMessageReceiver(messages, bridges.DeepLink);
    }
}
