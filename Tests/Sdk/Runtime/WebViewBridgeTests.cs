/*
 * Drives the bridge from both sides. Calls to Java land in Call, which writes them to _calls, and
 * Report plays the device by sending payloads back, whose effects the bridge's events write to
 * _messages. Start has to come first in each test, since it creates the engine, registers this
 * object as the Java class and then builds the bridge.
 */
namespace Vantora.Tests.Runtime;

using Vantora.Interop;
using Vantora.Runtime;

/// <summary>The bridge and its Java calls, with the test in the place of the device's web view.</summary>
public sealed class WebViewBridgeTests : IJavaStandIn, IDisposable
{
    const string Address = "http://platform/";
    /// <summary>
    /// The address lacks the final slash that Address has; the bridge has to take both for the same
    /// page.
    /// </summary>
    const string Loaded = "event=init&url=http%3A%2F%2Fplatform";

    readonly List<string> _calls = [];
    readonly List<string> _messages = [];
    RunningEngine _engine = null!;
    bool _isLoggedIn;

    public object? Call(string method, object?[] args)
    {
        // The first argument of init is left out of the record.
        _calls.Add($"{method} {string.Join(' ', args.Skip(method == "init" ? 1 : 0))}".Trim());
        return method == "init" ? true : null;
    }

    public void Dispose() => _engine.Dispose();

    /// <summary>
    /// The login state is passed as a function, so a test can still change it afterwards. The calls
    /// made during setup are cleared at the end, and a test sees only its own.
    /// </summary>
    WebViewBridgeImpl Start()
    {
        _engine = new RunningEngine();
        JavaRuntime.Register(JavaRuntime.PlayerClassName, new DesktopPlayer());
        JavaRuntime.Register(AndroidWebViewNative.BRIDGE_CLASS, this);
        var bridge = new WebViewBridgeImpl(() => _isLoggedIn, 0.75f);
        bridge.SetEmbedData(376, "vantora", "", "dev-1", "en", "", "", false, "tell {0}");
        bridge.OnMessageReceived += (path, arguments) => _messages.Add($"{path} {string.Join(' ', arguments!)}");
        bridge.OnWebViewClosed += () => _messages.Add("closed");
        _engine.EachFrame = bridge.Update;
        _calls.Clear();
        return bridge;
    }

    void Report(string payload)
    {
        JavaRuntime.SendMessage(AndroidWebViewNative.CALLBACK_GAME_OBJECT, AndroidWebViewNative.CALLBACK_METHOD, payload);
        // The bridge's Update runs once a frame, so one step lets it deal with the report.
        _engine.Step();
    }

    [Fact]
    public void The_view_is_placed_by_its_edges_as_soon_as_there_is_one()
    {
        Start();
        using var view = new AndroidWebViewNative();
        view.SetRect(1, 2, 3, 4);
        // Before Initialize there is no view to place, and the call must not reach Java.
        Assert.Empty(_calls);
        view.Initialize();
        _calls.Clear();
        view.SetRect(10, 20, 300, 400);
        Assert.Equal(["setRect 10 20 300 400"], _calls);
    }

    [Fact]
    public void The_page_that_was_asked_for_is_told_once_who_plays()
    {
        var bridge = Start();
        bridge.OpenUrl(Address);
        // Without a login the page gets the full width, ratio 1; with one it gets the 0.75 given
        // to the constructor.
        Assert.Equal(["setEmbeddedWidthRatio 1", "setZoom 1", $"openUrl {Address}"], _calls);

        _calls.Clear();
        Report("event=init&url=http%3A%2F%2Felsewhere%2F");
        Assert.Empty(_calls);
        // A page from another address was told nothing. This one is reported twice but told once,
        // with the game's id put into tell {0}.
        Report(Loaded);
        Report(Loaded);
        Assert.Equal(["executeJs tell 376"], _calls);
    }

    [Fact]
    public void The_first_page_after_a_silent_login_loads_twice()
    {
        var bridge = Start();
        _isLoggedIn = true;
        bridge.ScheduleReloadAfterNextLoad();
        bridge.OpenUrl(Address);
        Assert.Equal("setEmbeddedWidthRatio 0.75", _calls[0]);

        _calls.Clear();
        // The first report tells the page and opens it again, the second tells the reloaded page,
        // and the third changes nothing.
        Report(Loaded);
        Report(Loaded);
        Report(Loaded);
        Assert.Equal(["executeJs tell 376", "setZoom 1", $"openUrl {Address}", "executeJs tell 376"], _calls);
    }

    /// <summary>
    /// The key event may be written in capitals, but its value may not. A message can come wrapped
    /// in JSON, and one without a query gets its own name as an argument, as in [close, ].
    /// </summary>
    [Theory]
    [InlineData("event=message&data=userlogin%3FaccessToken%3Da.b-c_d%26refreshToken%3Dr.s.t", "userlogin [accessToken, a.b-c_d] [refreshToken, r.s.t]")]
    [InlineData("EVENT=message&data=%7B%22message%22%3A%22close%3Fx%3D1%22%7D", "close [x, 1]")]
    [InlineData("event=message&data=close", "close [close, ]")]
    [InlineData("event=closed", "closed")]
    [InlineData("event=Closed", null)]
    [InlineData("=closed&event", null)]
    public void What_the_page_reports_reaches_the_core(string payload, string? heard)
    {
        Start();
        Report(payload);
        Assert.Equal(heard == null ? [] : [heard], _messages);
        Assert.DoesNotContain(_engine.Lines, line => line.Contains("r.s.t"));
    }

    [Fact]
    public void No_token_gets_into_the_log_with_an_error()
    {
        Start();
        Report("event=error&at=userlogin%3FaccessToken%3Da.b.c%26refreshToken%3Dr.s.t%26x%3D1");
        // Only the token values are hidden; x=1 stays readable.
        Assert.Contains(_engine.Lines, line => line.EndsWith("error payload=event=error&at=userlogin?accessToken=***&refreshToken=***&x=1"));
    }

    [Fact]
    public void After_its_end_nothing_opens()
    {
        var bridge = Start();
        bridge.Dispose();
        Assert.Equal("dispose", _calls[^1]);
        // The failure sits in the returned task, so the call itself doesn't throw.
        Assert.IsType<ObjectDisposedException>(bridge.OpenUrl(Address).Exception!.InnerException);
        Assert.True(bridge.IsNativeHostReady);
    }
}
