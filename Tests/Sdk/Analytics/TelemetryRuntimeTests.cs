namespace Vantora.Tests.Analytics;

using System.Text.Json;
using Hollix;
using Vantora.Analytics;
using Vantora.Core;
using Vantora.Interop;

/// <summary>Telemetry as the game runs it, from the SDK manager's calls down to the file and the request.</summary>
public sealed class TelemetryRuntimeTests
{
    [Fact]
    public void AFirstStartAndLoginArriveInOrderAndInForm()
    {
        using var game = new TelemetryGame();
        game.Telemetry.Initialize("ABC", null);
        game.Telemetry.MaybeLogin("", null, "p9", false);
        game.Telemetry.MaybeLogin("g7", null, "p9", false);
        game.Telemetry.MaybeLogin("g8", null, "p9", false);
        game.Engine.Step();
        Assert.Empty(game.Requests);

        game.Engine.StepUntil(() => game.Sent().Length == 2);

        Assert.Equal(["appStart", "login g7"], game.Sent());
        var request = game.Requests[0];
        Assert.Equal(("http://127.0.0.1:47376/api/trace/request", NetworkRequestMethod.POST), (request.Url, request.Method));
        Assert.Equal("Content-Type", Assert.Single(NetworkRequestBuilder.BuildHeaders(request)).Key);
        var body = JsonDocument.Parse(request.Body!).RootElement;
        var device = body.GetProperty("deviceId").GetString();
        var session = body.GetProperty("sessionId").GetString();
        var language = body.GetProperty("lang").GetString();
        var country = body.GetProperty("country").GetString();
        Assert.Equal(
            $$"""{"action":"appStart","appKey":"ABC","androidId":"{{device}}","deviceId":"{{device}}","sessionId":"{{session}}","network":"unknown","useVPN":false,"packageName":"com.copperkettle.shop","versionName":"1.0.0","versionCode":"1.0.0","width":1280,"height":720,"widthPixels":1280,"heightPixels":720,"widthPoint":1280,"heightPoint":720,"scale":1,"nativeScale":1,"density":1,"densityDpi":160,"dpi":160,"deviceModel":"Desktop","deviceBrand":"Desktop","osVersion":"{{App.Platform}}","osType":1,"lang":"{{language}}","country":"{{country}}","userId":"","platformUserId":""}""",
            request.Body);
        Assert.DoesNotContain(game.Engine.Lines, line => line.Contains("ABC"));
    }

    [Fact]
    public void WhatTheCollectorMissedGoesOutAfterTheNextStartOfTheProgram()
    {
        using var game = new TelemetryGame();
        game.CollectorIsUp = false;
        game.Telemetry.Initialize("ABC", null);
        game.Telemetry.MaybeLogin("g7", null, "p9", false);
        game.Engine.StepUntil(() => game.Engine.Lines.Count(line => line.Contains("outcome=queued")) == 2);
        game.Telemetry.Dispose();

        game.CollectorIsUp = true;
        game.RestartStore();
        game.Telemetry.Initialize("ABC", null);
        game.Engine.StepUntil(() => game.Sent().Length == 5);

        Assert.Equal(["appStart", "login g7", "appStart", "login g7", "appStart"], game.Sent());
        Assert.Single(game.Requests.Select(request => JsonDocument.Parse(request.Body!).RootElement.GetProperty("deviceId").GetString()).Distinct());
    }

    [Fact]
    public void ALogoutEndsTelemetryUntilTheNextLogin()
    {
        using var game = new TelemetryGame();
        game.Telemetry.Initialize("ABC", null);
        game.Telemetry.MaybeLogin("g7", null, "p9", false);
        game.Engine.StepUntil(() => game.Sent().Length == 2);

        game.Telemetry.TearDownSessionAfterLogout();
        game.Telemetry.EnsureClientForAuthenticatedSdkSession();
        Assert.False(game.Telemetry.IsReadyForTransactionReporting());
        Assert.Throws<InvalidOperationException>(() => game.Telemetry.ReportCharge("o", "USD", 1, "p"));

        game.Telemetry.ClearClientInstantiationDeferral();
        game.Telemetry.MaybeLogin("g8", null, "p1", false);
        game.Telemetry.ReportCharge("o", "US", 1, "p");
        game.Telemetry.ReportCharge("o", "USD", 1, "p");
        game.Engine.StepUntil(() => game.Sent().Length == 5);

        Assert.Equal(["appStart", "login g7", "appStart", "login g8", "charge g8"], game.Sent());
        Assert.Contains(game.Engine.Lines, line => line.StartsWith("[VANTORA SDK] Analytics runtime action=Charge outcome=failed detail=System.ArgumentException"));
    }

    [Fact]
    public void ALogoutBeforeTheFirstFramesSendsNothing()
    {
        using var game = new TelemetryGame();
        game.Telemetry.Initialize("ABC", null);
        game.Telemetry.MaybeLogin("g7", null, "p9", false);
        game.Telemetry.TearDownSessionAfterLogout();
        game.Engine.Step(10);

        Assert.Empty(game.Requests);
        Assert.Contains("[VANTORA SDK] Analytics runtime action=initialize outcome=skipped "
            + "detail=deferred analytics initialization skipped because runtime was disposed", game.Engine.Lines);
    }

    [Fact]
    public void WithoutAKeyNothingIsSentAndOneWarningTellsWhy()
    {
        using var game = new TelemetryGame();
        game.Telemetry.Initialize(" ", null);
        game.Telemetry.MaybeLogin("g7", null, "p9", true);
        game.Telemetry.MaybeLogin("g7", null, "p9", true);
        game.Engine.Step(10);

        Assert.Empty(game.Requests);
        Assert.Equal([
            "Analytics lifecycle action=initialize outcome=skipped detail=analytics AppKey is not configured",
            "Analytics lifecycle action=login outcome=skipped detail=analytics AppKey is not configured",
        ], game.Engine.Lines);
    }

    [Fact]
    public void AToolAroundTheGameSendsNothing()
    {
        using var game = new TelemetryGame();
        App.IsEditor = true;
        game.Telemetry.Initialize("ABC", null);
        game.Telemetry.MaybeLogin("g7", null, "p9", false);
        game.Engine.StepUntil(() => game.Engine.Lines.Any(line => line.Contains("messageType=LOGIN") && line.Contains("outcome=success")));

        Assert.Empty(game.Requests);
        Assert.Empty(Directory.GetFiles(game.Folder));
    }

    [Fact]
    public void ADeviceThatCannotBeReadSwitchesTelemetryOffAndNothingElse()
    {
        using var game = new TelemetryGame();
        JavaRuntime.Register(DesktopTelemetryBridge.ClassName, new SilentJavaClass(_ => throw new JavaException("gone")));
        game.Telemetry.Initialize("ABC", null);
        game.Telemetry.MaybeLogin("g7", null, "p9", false);
        game.Engine.Step(10);

        Assert.Empty(game.Requests);
        Assert.False(game.Telemetry.IsReadyForTransactionReporting());
        Assert.False(game.Telemetry.TryReadSystemInfoSnapshotForAutomation(out var snapshot));
        Assert.Equal("", snapshot.DeviceId);
        Assert.Contains("[VANTORA SDK] Analytics runtime action=initialize outcome=failed detail=gone", game.Engine.Lines);
    }
}
