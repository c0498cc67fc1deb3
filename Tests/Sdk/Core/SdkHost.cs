namespace Vantora.Tests.Core;

using Vantora.Core;

/// <summary>The real core on a host that lives in memory, but for a folder of its own.</summary>
sealed class SdkHost : IDisposable, IRuntimeInfoProvider, IStorageProvider, IBrowserLauncher, IDeepLinkBridge
{
    public SdkHost(Action<SdkCoreOptions>? configure = null, string? folder = null)
    {
        PersistentDataPath = folder ?? Directory.CreateTempSubdirectory("sdk-core-").FullName;
        Options = new SdkCoreOptions
        {
            SdkName = "VANTORA SDK",
            EndpointSettings = EndpointSettings.At(FakePlatform.Address),
            InitialInputs = new SdkCoreInputSnapshot { GameId = 376, Language = Language.en },
            RuntimeInfoProvider = this,
            StorageProvider = this,
            BrowserLauncher = this,
            NetworkRequestBridge = Platform,
            WebViewBridge = Pages,
            DeepLinkBridge = this,
        };
        configure?.Invoke(Options);
        Core = new SdkCore(Options);
        Core.EventRaised += e => Events.Add(e.Kind);
    }

    public event Action<string, IReadOnlyDictionary<string, string>?>? OnMessageReceived;

    public SdkCoreOptions Options { get; }
    public SdkCore Core { get; }
    public FakePlatform Platform { get; } = new();
    public FakeWebView Pages { get; } = new();
    public Dictionary<string, string> Stored { get; } = [];
    public List<string> OpenedInBrowser { get; } = [];
    public List<SdkCoreEventKind> Events { get; } = [];

    public bool IsEditor => false;
    public bool IsWebGl => false;
    public bool SupportsAccelerometer => false;
    string? IRuntimeInfoProvider.Platform => "Linux";
    public string PersistentDataPath { get; }
    public string ApplicationIdentifier => "com.copperkettle.shop";
    public string DeviceId => "dev-1";

    /// <summary>"access refresh"</summary>
    public string SavedTokens => $"{GetString(TokenService.PREF_ACCESS_TOKEN, "")} {GetString(TokenService.PREF_REFRESH_TOKEN, "")}".Trim();

    public static async Task<SdkHost> StartAsync(Action<SdkCoreOptions>? configure = null)
    {
        var host = new SdkHost(configure);
        Assert.True((await host.Core.InitializeAsync()).isSuccess);
        host.Platform.Requests.Clear();
        host.Events.Clear();
        return host;
    }

    /// <summary>Logs in through the page, as a new player does.</summary>
    public static async Task<SdkHost> StartLoggedInAsync()
    {
        var host = await StartAsync();
        var login = host.Core.LoginAsync();
        host.Pages.PageSays("userlogin?accessToken=access&refreshToken=refresh");
        Assert.True((await login).isSuccess);
        host.Platform.Requests.Clear();
        host.Events.Clear();
        return host;
    }

    public void SaveSession()
    {
        Stored[TokenService.PREF_ACCESS_TOKEN] = "old-access";
        Stored[TokenService.PREF_REFRESH_TOKEN] = "old-refresh";
    }

    public void LinkArrives(string link)
    {
        var message = DeepLinkMessageParser.Parse(link);
        OnMessageReceived?.Invoke(message.Path!, message.QueryParams);
    }

    public bool Exists(string key) => Stored.ContainsKey(key);
    public string? GetString(string key, string? defaultValue) => Stored.GetValueOrDefault(key, defaultValue!);
    public void SetString(string key, string? value) => Stored[key] = value ?? "";
    public void Delete(string key) => Stored.Remove(key);

    public void Save()
    {
    }

    public void OpenUrl(string? url) => OpenedInBrowser.Add(url!);

    public void Dispose()
    {
        Core.Dispose();
        Directory.Delete(PersistentDataPath, recursive: true);
    }
}
