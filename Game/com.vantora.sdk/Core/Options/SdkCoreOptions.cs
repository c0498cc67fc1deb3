namespace Vantora.Core;

/// <summary>What a host brings to the core. Whatever is missing gets a built-in default, but for the name, the transport and the pages.</summary>
public class SdkCoreOptions
{
    public int GameId { get; set; }

    /// <summary>The game runs inside the cloud-play platform.</summary>
    public bool IsZembra { get; set; }
    public SdkCoreInputSnapshot? InitialInputs { get; set; }
    public string? SdkName { get; set; }

    /// <summary>Replaces the search for the platform's address.</summary>
    public string? EndpointOverride { get; set; }

    /// <summary>The addresses that the build knows, and the key of the settings cache.</summary>
    public EndpointSettings EndpointSettings { get; set; } = new();
    public LoggerProvider? LoggerProvider { get; set; }
    public IRuntimeInfoProvider? RuntimeInfoProvider { get; set; }
    public IStorageProvider? StorageProvider { get; set; }

    /// <summary>An older source of the endpoint override, and of nothing else.</summary>
    public ISettingsProvider? SettingsProvider { get; set; }
    public IJsonSerializer? JsonSerializer { get; set; }
    public IBrowserLauncher? BrowserLauncher { get; set; }
    public IApiBridgeFactory? ApiBridgeFactory { get; set; }
    public INetworkRequestBridge? NetworkRequestBridge { get; set; }
    public IWebViewBridgeFactory? WebViewBridgeFactory { get; set; }
    public IWebViewBridge? WebViewBridge { get; set; }
    public IWebPlatformBridge? WebPlatformBridge { get; set; }
    public IDeepLinkBridge? DeepLinkBridge { get; set; }
    public IZembraBridge? ZembraBridge { get; set; }
    public IEndpointProvider? EndpointProvider { get; set; }
    public IWebViewUrlProvider? WebViewUrlProvider { get; set; }
    public string? DefaultWebViewUrlOverride { get; set; }
    public string? PaymentWebViewUrlOverride { get; set; }
}

public interface IApiBridgeFactory
{
    INetworkRequestBridge Create();
}

public interface IWebViewBridgeFactory
{
    IWebViewBridge Create();
}
