namespace Vantora.Tests.Analytics;

using Vantora.Analytics;
using Vantora.Interop;

public sealed class WebGLAnalyticsTests
{
    [Fact]
    public void InAPageTheStartGoesOutBeforeTheLogin()
    {
        using var game = new TelemetryGame { Answer = "OK" };
        using var client = CreateClient(game, new BrowserPage());
        client.Login(new AnalyticsLoginRequest { GameUserId = "g7" });

        game.Engine.StepUntil(() => game.Sent().Length == 2);

        Assert.Equal(["appStart", "login g7"], game.Sent());
    }

    [Fact]
    public void OutsideAPageItSwitchesItselfOff()
    {
        using var game = new TelemetryGame();
        using var client = CreateClient(game, new WebGLAnalyticsBrowserCapabilityBridge());
        game.Engine.StepUntil(() => !client.IsAvailable);

        client.Login(new AnalyticsLoginRequest { GameUserId = "g7" });
        game.Engine.Step(5);

        Assert.Empty(game.Requests);
        Assert.Equal("[VANTORA SDK] Analytics runtime action=Login outcome=skipped detail=WebGL analytics initialization failed",
            game.Engine.Lines[^1]);
    }

    [Fact]
    public void RequestsEndWithThePagesAnswerOrWithAReason()
    {
        using var engine = new RunningEngine();
        using var cancellation = new CancellationTokenSource();
        var bridge = new WebGLAnalyticsBrowserCapabilityBridge();
        var page = Hollix.Scenes.Find<WebGLAnalyticsCallbackReceiver>()!;
        Task<string?> Ask(CancellationToken token = default) =>
            bridge.RegisterRequest(id => Assert.InRange(id, 1, 6), envelope => envelope.DataJson, token);

        var (answered, refused, silent, cancelled, open) = (Ask(), Ask(), Ask(), Ask(cancellation.Token), Ask());
        var unsent = bridge.RegisterRequest<int>(_ => throw new IOException("no page"), _ => 0, default);
        page.HandleAnalyticsCallback("""{"type":"response","callbackId":1,"ok":true,"dataJson":"{}"}""");
        page.HandleAnalyticsCallback("""{"type":"response","callbackId":1,"ok":false}""");
        page.HandleAnalyticsCallback("""{"type":"response","callbackId":2,"ok":false,"error":"full"}""");
        page.HandleAnalyticsCallback("""{"type":"response","callbackId":3}""");
        cancellation.Cancel();
        engine.Step();
        bridge.Dispose();

        Assert.Equal("{}", engine.Finish(answered));
        Assert.Equal("full", Assert.Throws<InvalidOperationException>(() => engine.Finish(refused)).Message);
        Assert.Equal("WebGL analytics capability request failed.", Assert.Throws<InvalidOperationException>(() => engine.Finish(silent)).Message);
        Assert.ThrowsAny<OperationCanceledException>(() => engine.Finish(cancelled));
        Assert.Throws<IOException>(() => engine.Finish(unsent));
        Assert.Throws<ObjectDisposedException>(() => engine.Finish(open));
        Assert.Throws<ObjectDisposedException>(() => engine.Finish(Ask()));
        Assert.False(page.IsAlive);
    }

    [Theory]
    [InlineData("""{"type":"lifecycle","event":"focus"}""", "Focus ")]
    [InlineData("""{"type":"lifecycle","event":"blur"}""", "Blur ")]
    [InlineData("""{"type":"lifecycle","event":"pagehide"}""", "PageHide ")]
    [InlineData("""{"type":"lifecycle","event":"other","visibilityState":"hidden"}""", "VisibilityChanged hidden")]
    [InlineData("""{"type":"Lifecycle","event":"focus"}""", null)]
    [InlineData(" ", null)]
    [InlineData("{", null)]
    public void ThePagesEventsArriveInTheNextFrame(string message, string? expected)
    {
        using var engine = new RunningEngine();
        using var bridge = new WebGLAnalyticsBrowserCapabilityBridge();
        var heard = new List<string>();
        bridge.LifecycleEventReceived += lifecycle => heard.Add($"{lifecycle.Kind} {lifecycle.VisibilityState}");

        JavaRuntime.SendMessage("WebGLAnalyticsCallbackReceiver", "HandleAnalyticsCallback", message);
        Assert.Empty(heard);
        engine.Step();

        Assert.Equal(expected == null ? [] : [expected], heard);
    }

    static WebGLAnalyticsClient CreateClient(TelemetryGame game, IAnalyticsBrowserCapabilityBridge bridge) =>
        new(new AnalyticsRuntimeInitializeRequest { AppKey = "ABC", BrowserCapabilityBridge = bridge }, game);
}
