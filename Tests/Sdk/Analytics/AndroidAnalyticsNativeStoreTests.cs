namespace Vantora.Tests.Analytics;

using Vantora.Analytics;
using Vantora.Interop;

public sealed class AndroidAnalyticsNativeStoreTests
{
    readonly AndroidAnalyticsNativeStore _store = new();

    public AndroidAnalyticsNativeStoreTests() => JavaRuntime.Register(JavaRuntime.PlayerClassName, new DesktopPlayer());

    [Fact]
    public void SpeaksToTheJavaSideInItsOwnTerms()
    {
        using var engine = new RunningEngine();
        var java = Answer(null);

        Assert.Equal("", _store.GetOrCreateDeviceId());
        Assert.Equal("", _store.ReadValue(null));
        _store.WriteValue("k", null);
        _store.SavePendingMessage(new AnalyticsPendingMessage { Key = "A:1", Payload = "{}", RetryCount = 2, MessageType = null!, CorrelationId = "1" });
        _store.UpdateRetryCount("A:1", 3);
        _store.RemovePendingMessage("A:1");
        Assert.Throws<ArgumentNullException>("pendingMessage", () => _store.SavePendingMessage(null!));

        Assert.Equal([
            "getOrCreateDeviceId(activity)", "readStoredValue(activity,)", "writeStoredValue(activity,k,)",
            "savePendingMessage(activity,A:1,{},2,,1)", "updateRetryCount(activity,A:1,3)", "removePendingMessage(activity,A:1)",
        ], java.Calls);
    }

    [Theory]
    [InlineData(null, "")]
    [InlineData("", "")]
    [InlineData("[]", "")]
    [InlineData("""[null,{"key":"B:1"},{"key":"A:1","payload":"{}","retryCount":4,"messageType":"A","correlationId":"1","more":0}]""",
        "B:1||0|| A:1|{}|4|A|1")]
    public void ReadsThePendingMessagesInTheirOrder(string? json, string expected)
    {
        using var engine = new RunningEngine();
        Answer(json);

        Assert.Equal(expected, string.Join(' ', _store.GetPendingMessages().Select(message =>
            $"{message.Key}|{message.Payload}|{message.RetryCount}|{message.MessageType}|{message.CorrelationId}")));
    }

    [Theory]
    [InlineData(null, "", 0, 0f)]
    [InlineData("{}", "", 0, 0f)]
    [InlineData("""{"androidId":null,"deviceModel":"M","versionCode":7000000000,"density":2.75,"usesVpn":true}""", "M", 7000000000, 2.75f)]
    public void ReadsTheDeviceWithoutGaps(string? json, string model, long versionCode, float density)
    {
        using var engine = new RunningEngine();
        Answer(json);

        var snapshot = new AndroidAnalyticsNativeSystemInfoProvider().ReadSnapshot();

        Assert.Equal(("", model, versionCode, density), (snapshot.AndroidId, snapshot.DeviceModel, snapshot.VersionCode, snapshot.Density));
    }

    [Fact]
    public void WithoutAnActivityNoCallIsMade()
    {
        using var engine = new RunningEngine();
        var java = Answer("x");
        JavaRuntime.Register(JavaRuntime.PlayerClassName, new SilentJavaClass(_ => null));

        var error = Assert.Throws<InvalidOperationException>(() => _store.GetOrCreateDeviceId());

        Assert.Equal("Android currentActivity is unavailable.", error.Message);
        Assert.Empty(java.Calls);
    }

    [Fact]
    public void AMissingClassAndAWrongAnswerAreJavaErrors()
    {
        using var engine = new RunningEngine();
        Assert.Throws<JavaException>(() => new JavaClass("com.example.Missing"));
        Answer(17);
        Assert.Throws<JavaException>(() => _store.GetOrCreateDeviceId());
        Assert.False(AndroidAnalyticsNativeInterop.SupportsNativeCapabilities());
        Answer(true);
        Assert.True(AndroidAnalyticsNativeInterop.SupportsNativeCapabilities());
    }

    [Fact]
    public void TheDesktopWindowHasNoCutOuts()
    {
        using var engine = new RunningEngine();
        using var activity = new JavaClass(JavaRuntime.PlayerClassName).GetStatic<JavaObject>("currentActivity");
        using var window = activity!.Call<JavaObject>("getWindow");
        using var view = window!.Call<JavaObject>("getDecorView");

        Assert.Null(view!.Call<JavaObject>("getRootWindowInsets"));
    }

    static SilentJavaClass Answer(object? answer)
    {
        var java = new SilentJavaClass(_ => answer);
        JavaRuntime.Register(DesktopTelemetryBridge.ClassName, java);
        return java;
    }
}

/// <summary>Notes its calls and answers them all alike.</summary>
sealed class SilentJavaClass(Func<string, object?> answer) : IJavaStandIn
{
    public List<string> Calls { get; } = [];

    public object? Call(string method, object?[] args)
    {
        Calls.Add($"{method}({string.Join(',', args.Select(arg => arg is JavaObject ? "activity" : arg))})");
        return answer(method);
    }
}
