/*
 * Runs the browser variant of the analytics pipeline against a BrowserPage, which supplies the
 * page's details, storage, collector answer and visibility signals. Tests initialise the pipeline,
 * change the page, let seconds pass with PassAsync, and then compare what was sent, stored or
 * logged. An event that fails is tried once more from memory before it moves to the retry list in
 * the page's storage, and that list is read back on later passes.
 */
namespace Vantora.Tests.Analytics;

using Vantora.Analytics;
using static Vantora.Analytics.AnalyticsBrowserLifecycleEventKind;

public sealed class AnalyticsWebGlParityCoordinatorTests
{
    /// <summary>
    /// xUnit creates the class anew for each test and each theory row, so storage, clock and
    /// generated ids start fresh every time.
    /// </summary>
    readonly BrowserPage _page = new();

    [Fact]
    public async Task AStartHasThisVeryText()
    {
        _page.Info = new AnalyticsBrowserRuntimeInfoSnapshot
        {
            UserAgent = "Mozilla/5.0 (Linux; Android 13; Pixel 7 Build/TQ3A)",
            Language = "pt-BR",
            Network = "4g",
            ScreenWidth = 400,
            ScreenHeight = 800,
            DevicePixelRatio = 2,
        };

        await _page.Pipeline.InitializeAsync(default);

        // The pixels are the screen size times the pixel ratio, 400 * 2 = 800, and the points are
        // the size itself. Language and country both come from pt-BR, and 4g is reported as wifi.
        // Unlike the native payload, this one has no density or dpi properties.
        Assert.Equal(
            """{"action":"appStart","appKey":"key","androidId":"id1","deviceId":"id1","sessionId":"id2","network":"wifi","useVPN":false,"packageName":"Kettle","versionName":"1.2","versionCode":"1.2","width":800,"height":1600,"widthPixels":800,"heightPixels":1600,"widthPoint":400,"heightPoint":800,"scale":2,"nativeScale":2,"deviceModel":"Pixel 7","deviceBrand":"Unknown","osVersion":"Android 13","osType":3,"lang":"pt","country":"BR","userId":"","platformUserId":""}""",
            Assert.Single(_page.Sent));
        // The first generated id becomes the device id and is stored for later visits. The second,
        // id2, is the session.
        Assert.Equal("id1", _page.Storage["System/uuid"]);
    }

    [Fact]
    public async Task APageThatTellsNothingStillSends()
    {
        // With no page details at all, the stored device id must still be used, and each missing
        // value needs a fallback: 0 for sizes, 1 for scales, en for the language.
        _page.Info = null;
        _page.Storage["System/uuid"] = "kept";

        await _page.Pipeline.InitializeAsync(default);

        Assert.Contains("\"deviceId\":\"kept\"", _page.Sent[0]);
        Assert.Contains("\"network\":\"unknown\"", _page.Sent[0]);
        Assert.EndsWith(
            ""","width":0,"height":0,"widthPixels":0,"heightPixels":0,"widthPoint":0,"heightPoint":0,"scale":1,"nativeScale":1,"deviceModel":"Unknown","deviceBrand":"Unknown","osVersion":"Unknown Unknown","osType":3,"lang":"en","country":"Unknown","userId":"","platformUserId":""}""",
            _page.Sent[0]);
    }

    /// <summary>
    /// An Android agent also contains Linux, and an iPhone agent contains Mac OS X, so the more
    /// specific system has to win. The model is the part after the Android version, trimmed and cut
    /// before Build. Underscores in versions become dots, and a version that is not a number, such
    /// as Q, is Unknown.
    /// </summary>
    [Theory]
    [InlineData("Mozilla/5.0 (Linux; Android 13; Pixel 7 Build/TQ3A)", "Unknown", "Pixel 7", "Android 13")]
    [InlineData("Mozilla/5.0 (Linux; Android 14;  SM-A546B) Chrome", "Unknown", "SM-A546B", "Android 14")]
    [InlineData("Mozilla/5.0 (Linux; Android Q)", "Unknown", "Unknown", "Android Unknown")]
    [InlineData("Mozilla/5.0 (iPhone; CPU iPhone OS 17_1_2 like Mac OS X)", "Apple", "iPhone", "iOS 17.1.2")]
    [InlineData("Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)", "Unknown", "Unknown", "Mac OS X 10.15.7")]
    [InlineData("Mozilla/5.0 (Windows NT 10.0; Win64; x64)", "Unknown", "Unknown", "Windows 10.0")]
    [InlineData("Mozilla/5.0 (X11; Linux x86_64)", "Unknown", "Unknown", "Linux Unknown")]
    [InlineData("curl", "Unknown", "Unknown", "Unknown Unknown")]
    [InlineData(" ", "Unknown", "Unknown", "Unknown Unknown")]
    public void ReadsTheDeviceOffTheUserAgent(string userAgent, string brand, string model, string osVersion) =>
        Assert.Equal(new(brand, model, osVersion), AnalyticsWebGlParityCoordinator.ParseUserAgent(userAgent));

    [Fact]
    public async Task AnEventThatFailsTwiceWaitsInThePagesStorage()
    {
        // The answer is compared exactly: lowercase ok counts as a failure, and only OK further
        // down is a success.
        _page.Answer = "ok";
        await _page.Pipeline.InitializeAsync(default);
        await _page.PassAsync(0.9);
        Assert.Equal(["APPSTART id2"], _page.TakeSent());

        // 0.9 + 0.2 = 1.1 seconds after the start, the second attempt is made. It fails as well,
        // so the event enters the stored list with count 0 and a createTime of 1100 milliseconds.
        await _page.PassAsync(0.2);
        Assert.Equal(["APPSTART id2"], _page.TakeSent());
        Assert.StartsWith("""[{"count":0,"createTime":1100,"data":"{\"action\":\"appStart\",""", _page.Storage["Message/retryList"]);

        // The stored start is tried again and its count rises to 1. The new liveness has failed
        // just once, so it waits for its second attempt outside the list.
        await _page.PassAsync(120);
        Assert.Equal(["APPSTART id2", "LIVENESS id2"], _page.TakeSent());
        Assert.StartsWith("""[{"count":1,""", _page.Storage["Message/retryList"]);

        _page.Answer = "OK";
        await _page.PassAsync(120);
        // First comes the second attempt of the earlier liveness, then the stored start, then the
        // liveness now due. With all of them accepted, the stored list is empty again.
        Assert.Equal(["LIVENESS id2", "APPSTART id2", "LIVENESS id2"], _page.TakeSent());
        Assert.Equal("[]", _page.Storage["Message/retryList"]);
    }

    /// <summary>
    /// Count 60 is the last attempt, so another failure drops the event. The second row has data as
    /// an object, an unknown property and a trailing comma, and is still read. A count that is not
    /// a number or a cut-off list sends nothing, but the liveness goes out regardless.
    /// </summary>
    [Theory]
    [InlineData("""[{"count":60,"createTime":1,"data":"{\"action\":\"login\"}"}]""", "LOGIN -", "outcome=dropped")]
    [InlineData("""[{"data":{"action":"login","n":[1]},"more":{},"count":60},]]""", "LOGIN -", "outcome=legacy-compatibility")]
    [InlineData("""[{"data":{"action":"login"},"count":"x"}]""", null, "outcome=failed")]
    [InlineData("[{", null, "outcome=failed")]
    public async Task ReadsWhateverListThePageHolds(string stored, string? sent, string logged)
    {
        await _page.Pipeline.InitializeAsync(default);
        _page.TakeSent();
        // Replaced after initialisation, so the pass has to read the list from storage and not
        // from a copy made at the start.
        _page.Storage["Message/retryList"] = stored;
        _page.Answer = "busy";

        await _page.PassAsync(120);

        Assert.Equal(sent == null ? ["LIVENESS id2"] : [sent, "LIVENESS id2"], _page.TakeSent());
        Assert.Contains(logged, _page.Log[0]);
    }

    [Fact]
    public async Task AnHourOutOfSightEndsTheSession()
    {
        await _page.Pipeline.InitializeAsync(default);
        _page.TakeSent();

        // A blur followed at once by a focus leaves the page in view, so even two hours later
        // session id2 is alive and sends one liveness.
        _page.Signal(Blur);
        _page.Signal(Focus);
        await _page.PassAsync(7200);
        Assert.Equal(["LIVENESS id2"], _page.TakeSent());

        // The state is matched regardless of case. At 3601 seconds the hour is over, and the
        // session ends without sending anything.
        _page.Signal(VisibilityChanged, "Hidden");
        await _page.PassAsync(3601);
        Assert.Equal("", _page.Pipeline.SessionId);
        Assert.Empty(_page.Sent);

        // The prerender state must not disturb the return. The visible signal then opens exactly
        // one new session, id3.
        _page.Signal(VisibilityChanged, "prerender");
        _page.Signal(VisibilityChanged, "visible");
        await _page.PassAsync(120);
        await _page.PassAsync(120);
        Assert.Equal(["APPSTART id3", "LIVENESS id3"], _page.TakeSent());
    }

    /// <summary>
    /// Walks through the required order: initialise, log in, charge. Skipping a step is an
    /// InvalidOperationException, whereas a blank product is an ArgumentException. The platform
    /// user id may be null and is sent as empty text.
    /// </summary>
    [Fact]
    public async Task ChargesNeedAPlayerAndAProduct()
    {
        await Assert.ThrowsAsync<InvalidOperationException>(() => _page.Pipeline.LoginAsync("g7", null, default));
        await _page.Pipeline.InitializeAsync(default);
        await Assert.ThrowsAsync<InvalidOperationException>(() => _page.Pipeline.ChargeAsync("o", "USD", 1, "p", default));
        await _page.Pipeline.LoginAsync("g7", null, default);
        await Assert.ThrowsAsync<ArgumentException>("product", () => _page.Pipeline.ChargeAsync("o", "USD", 1, " ", default));

        await _page.Pipeline.ChargeAsync("o", "USD", 1, "p", default);

        Assert.StartsWith("""{"action":"charge","orderId":"o","currencyCode":"USD","amount":1,"product":"p","appKey":"key",""", _page.Sent[^1]);
        // The expected text begins with a quote, so it needs the multi-line raw form. The line
        // breaks next to the delimiters and the indentation are not part of the value.
        Assert.EndsWith("""
            "userId":"g7","platformUserId":""}
            """, _page.Sent[^1]);
    }
}
