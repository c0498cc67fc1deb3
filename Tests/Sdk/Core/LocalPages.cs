/*
 * Connects a core to a real server over HTTP without a browser. HttpTransport carries the core's
 * own requests. LocalPages plays the page view: it posts each button press with the embed data to
 * the server, takes the name of the page to show from the reply, and passes the reply's messages
 * to the core as a page would. Both borrow the HttpClient and leave its disposal to the caller.
 */
namespace Vantora.Tests.Core;

using System.Text;
using System.Text.Json;
using Vantora.Core;

/// <summary>The transport of a host without the engine.</summary>
sealed class HttpTransport(HttpClient web) : INetworkRequestBridge
{
    public async Task<NetworkRequestResult> SendNetworkRequest(NetworkRequestOptions options)
    {
        using var request = new HttpRequestMessage(new HttpMethod(options.Method.ToString()), NetworkRequestBuilder.BuildUrl(options));
        if (options.Body is not null) request.Content = new StringContent(options.Body, Encoding.UTF8, "application/json");
        // Values are added without a format check, so a token that does not fit the header's usual
        // form does not throw.
        foreach (var (name, value) in NetworkRequestBuilder.BuildHeaders(options)) request.Headers.TryAddWithoutValidation(name, value);
        try
        {
            using var answer = await web.SendAsync(request);
            // An HTTP error is an ordinary result with its status, for example stateCode "503" and
            // errorMessage "HTTP 503".
            return new NetworkRequestResult(answer.IsSuccessStatusCode)
            {
                result = await answer.Content.ReadAsStringAsync(),
                stateCode = ((int)answer.StatusCode).ToString(),
                errorMessage = answer.IsSuccessStatusCode ? null : $"HTTP {(int)answer.StatusCode}",
            };
        }
        catch (HttpRequestException error)
        {
            // Without any HTTP answer the state is "0", the same value that FakePlatform gives for
            // a dead host.
            return new NetworkRequestResult(false) { stateCode = "0", errorMessage = error.Message };
        }
    }
}

/// <summary>The platform's real pages, with the test's hand on their buttons.</summary>
sealed class LocalPages(HttpClient web) : IWebViewBridge
{
    /// <summary>
    /// Filled by SetEmbedData and sent with every press. Serialization happens at the press, so
    /// later values replace earlier ones in the next request.
    /// </summary>
    private readonly Dictionary<string, object?> _state = [];
    private bool _isOpen;

    public event Action<string, IReadOnlyDictionary<string, string>?>? OnMessageReceived;
    public event Action? OnWebViewOpened;
    public event Action? OnWebViewClosed;

    public string? Url { get; private set; }
    public bool IsNativeHostReady => true;

    /// <summary>The document's name: "log-in", "guest", "member", ...</summary>
    public string Shown { get; private set; } = "";

    /// <summary>
    /// Needed where the core opens the page in the background. It looks every 5 ms and fails the
    /// test after 1000 tries, which is five seconds or more.
    /// </summary>
    public async Task UntilShownAsync(string name)
    {
        for (var tries = 0; Shown != name; tries++)
        {
            Assert.True(tries < 1000, $"The page \"{name}\" never came.");
            await Task.Delay(5);
        }
    }

    public async Task OpenUrl(string url)
    {
        Url = url;
        _isOpen = true;
        OnWebViewOpened?.Invoke();
        // Opening is itself an action sent to the server, so the task ends only when the first
        // page is known and its messages are delivered.
        await PressAsync("open");
    }

    public async Task PressAsync(string action, string name = "", string password = "")
    {
        // Url must be set, so OpenUrl has to come before any press.
        var address = new Uri(Url!);
        var body = JsonSerializer.Serialize(new
        {
            page = address.AbsolutePath == "/payment" ? "payment" : "default",
            action,
            state = _state,
            fields = new { name, password },
        });
        var answer = await web.PostAsync(new Uri(address, "/page/act"), new StringContent(body, Encoding.UTF8, "application/json"));
        var page = JsonDocument.Parse(await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync()).RootElement;
        // Set before the messages go out, so a listener already sees the new page's name.
        Shown = page.GetProperty("name").GetString()!;
        foreach (var message in page.GetProperty("messages").EnumerateArray().Select(text => text.GetString()!))
            OnMessageReceived?.Invoke(message.GetUrlCommandPath(), message.Contains('?') ? message.ParseQueryString().ToStrings() : null);
    }

    public Task Close()
    {
        if (_isOpen) OnWebViewClosed?.Invoke();
        _isOpen = false;
        return Task.CompletedTask;
    }

    /// <summary>
    /// Only the values stored here reach the server. The refresh token, schema, acceleration flag
    /// and script pattern are left out.
    /// </summary>
    public void SetEmbedData(
        int gameId, string? schema, string? gameAccountId, string? deviceId, string? language, string? accessToken,
        string? refreshToken, bool isSupportAcceleration, string? scriptPattern)
    {
        _state["gameId"] = gameId.ToString();
        _state["gameAccountId"] = gameAccountId;
        _state["deviceId"] = deviceId;
        _state["language"] = language;
        _state["accessToken"] = accessToken;
    }

    /// <summary>
    /// No script runs here, since the embed data reaches the server through PressAsync.
    /// </summary>
    public Task<string?> ExecuteJsFunction(string? func) => Task.FromResult<string?>("");

    public void ScheduleReloadAfterNextLoad()
    {
    }

    public void SetWebViewSize(float x, float y, float width, float height)
    {
    }

    public void SyncEmbeddedViewportWidthRatio(float viewportWidthRatio)
    {
    }

    public void Update()
    {
    }

    public void Dispose()
    {
    }
}
