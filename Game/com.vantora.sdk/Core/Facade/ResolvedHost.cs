namespace Vantora.Core;

/// <summary>What the host gave, or its factories made. Each may be missing: the first operation that needs it says so.</summary>
internal readonly record struct ResolvedBridges(
    INetworkRequestBridge? NetworkRequest,
    IWebViewBridge? WebView,
    IWebPlatformBridge? WebPlatform,
    IDeepLinkBridge? DeepLink,
    IZembraBridge? Zembra)
{
    public static ResolvedBridges From(SdkCoreOptions options, ILogger logger) => new(
        options.NetworkRequestBridge ?? Made(options.ApiBridgeFactory, f => f.Create(), nameof(options.ApiBridgeFactory), logger),
        options.WebViewBridge ?? Made(options.WebViewBridgeFactory, f => f.Create(), nameof(options.WebViewBridgeFactory), logger),
        options.WebPlatformBridge,
        options.DeepLinkBridge,
        options.ZembraBridge);

    private static TBridge? Made<TFactory, TBridge>(TFactory? factory, Func<TFactory, TBridge> create, string name, ILogger logger)
        where TFactory : class
        where TBridge : class
    {
        if (factory is null) return null;
        logger.Info($"Composition provider: {name} selected.");
        return create(factory);
    }
}

/// <summary>The host's providers, with a built-in one in each gap.</summary>
internal readonly record struct ResolvedProviders(
    IRuntimeInfoProvider RuntimeInfo,
    IStorageProvider Storage,
    IJsonSerializer Json,
    IBrowserLauncher Browser)
{
    public static ResolvedProviders From(SdkCoreOptions options, ILogger logger)
    {
        var runtimeInfo = options.RuntimeInfoProvider ?? Fallback(new DefaultRuntimeInfoProvider(), "RuntimeInfoProvider", logger);
        return new ResolvedProviders(
            runtimeInfo,
            options.StorageProvider ?? Fallback(TokenSealingStorage(runtimeInfo), "StorageProvider", logger),
            options.JsonSerializer ?? Fallback(new DefaultJsonSerializer(), "JsonSerializer", logger),
            options.BrowserLauncher ?? Fallback(new DefaultBrowserLauncher(), "BrowserLauncher", logger));
    }

    private static SealedStorageProvider TokenSealingStorage(IRuntimeInfoProvider runtimeInfo) => SealedStorageProvider.ForTokens(
        new DefaultStorageProvider(runtimeInfo), runtimeInfo.PersistentDataPath ?? AppContext.BaseDirectory);

    private static T Fallback<T>(T provider, string name, ILogger logger)
    {
        logger.Info($"Composition fallback: {name} default implementation selected.");
        return provider;
    }
}
