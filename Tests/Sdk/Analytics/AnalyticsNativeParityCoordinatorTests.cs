/*
 * Drives the analytics pipeline through a TelemetryBench whose clock, collector, pending messages
 * and log are under the test's control. A test usually starts the bench, calls the pipeline, and
 * compares TakeSent, Pending or Log with short summaries, where a pending entry reads as message
 * key and retry count. Sent also holds attempts the collector turned down, and TakeSent empties
 * it, so each check sees what went out since the last one. Time moves through PassAsync, which
 * shifts the clock and then ticks the pipeline once.
 */
namespace Vantora.Tests.Analytics;

using Vantora.Analytics;

public sealed class AnalyticsNativeParityCoordinatorTests
{
    [Fact]
    public async Task ALostCollectorLosesNothingAndGetsItAllInOrderOnceBack()
    {
        var bench = await new TelemetryBench { CollectorIsUp = false }.StartAsync();
        await bench.Pipeline.LoginAsync("g7", "p9", default);
        Assert.Equal(["APP_START:dev 0", "LOGIN:g7 0"], bench.Pending);

        // One pass retries both stored events, raising each count from 0 to 1, and then sends a
        // sign of life that fails too and joins the end with count 0.
        await PassAsync(bench, minutes: 2);
        Assert.Equal(["APP_START:dev 1", "LOGIN:g7 1", "LIVENESS:id1 0"], bench.Pending);

        bench.CollectorIsUp = true;
        // The failed attempts are recorded as sent, so they and their log lines must be cleared
        // before the recovery is checked.
        bench.TakeSent();
        bench.Log.Clear();
        await PassAsync(bench, minutes: 2);

        // The first three are the stored events in their old order. The second liveness is the
        // fresh one due after another two minutes, and it goes out only after the backlog.
        Assert.Equal(["appStart id1", "login id1 g7", "liveness id1 g7", "liveness id1 g7"], bench.TakeSent());
        Assert.Empty(bench.Pending);
        Assert.Equal("Analytics queue action=retry outcome=delivered messageType=APP_START correlationId=dev retryCount=1 "
            + "detail=queued payload delivered successfully", bench.Log[0]);
        // One line for each stored event delivered. The fresh liveness succeeds at once and adds
        // no line.
        Assert.Equal(3, bench.Log.Count);
    }

    /// <summary>
    /// A failed attempt raises the count before the limit is checked: 59 becomes 60 and is kept, 60
    /// becomes 61 and is dropped.
    /// </summary>
    [Theory]
    [InlineData(59, "LOGIN:7 60", "outcome=rescheduled messageType=LOGIN correlationId=7 retryCount=60")]
    [InlineData(60, null, "outcome=dropped messageType=LOGIN correlationId=7 retryCount=61")]
    public async Task AnEventIsGivenUpAfterItsLastRetry(int retries, string? kept, string logged)
    {
        var bench = new TelemetryBench { CollectorIsUp = false };
        bench.SavePendingMessage(new AnalyticsPendingMessage
        {
            Key = "LOGIN:7",
            MessageType = "LOGIN",
            CorrelationId = "7",
            Payload = """{"action":"login","sessionId":"old","userId":"7"}""",
            RetryCount = retries,
        });

        await bench.StartAsync();

        // Stored events leave before the new start, and with the session id they were saved with,
        // not the current one.
        Assert.Equal(["login old 7", "appStart id1"], bench.TakeSent());
        Assert.Equal(kept == null ? ["APP_START:dev 0"] : [kept, "APP_START:dev 0"], bench.Pending);
        Assert.Contains(logged, bench.Log[0]);
    }

    [Fact]
    public async Task ASignOfLifeGoesOutEveryTwoMinutesWhileVisible()
    {
        var bench = await new TelemetryBench().StartAsync();
        Assert.Equal(["appStart id1"], bench.TakeSent());

        // 1.99 minutes is too early, and the further 0.01 reaches exactly two, which is enough.
        // The extra tick at the same instant must not send a second one.
        await PassAsync(bench, minutes: 1.99);
        Assert.Empty(bench.Sent);
        await PassAsync(bench, minutes: 0.01);
        await bench.Pipeline.TickAsync(default);
        Assert.Equal(["liveness id1"], bench.TakeSent());

        // 59 minutes hidden stays under the hour, so session id1 survives. Coming back sends
        // nothing by itself, and the long gap yields a single liveness on the next tick, not one
        // for each two minutes missed.
        await bench.Pipeline.HandleVisibilityChangedAsync(false, default);
        await PassAsync(bench, minutes: 59);
        await bench.Pipeline.HandleVisibilityChangedAsync(true, default);
        Assert.Empty(bench.Sent);
        await bench.Pipeline.TickAsync(default);
        Assert.Equal(["liveness id1"], bench.TakeSent());
    }

    /// <summary>
    /// The collector is down throughout, so the pending list also shows that nothing is retried out
    /// of sight: LOGIN still has count 0 after two hidden ticks.
    /// </summary>
    [Fact]
    public async Task AnHourOutOfSightEndsTheSession()
    {
        var bench = await new TelemetryBench { CollectorIsUp = false }.StartAsync();
        await bench.Pipeline.LoginAsync("g7", null, default);
        await bench.Pipeline.HandleVisibilityChangedAsync(false, default);
        await PassAsync(bench, minutes: 61);
        await PassAsync(bench, minutes: 10);
        Assert.Equal("", bench.Pipeline.SessionId);
        bench.TakeSent();

        await bench.Pipeline.HandleVisibilityChangedAsync(true, default);
        // A repeated visible signal must not open a third session.
        await bench.Pipeline.HandleVisibilityChangedAsync(true, default);

        // The player outlives the session, so the new start carries g7. It has the same key as the
        // old start, which leaves one APP_START entry pending.
        Assert.Equal(["appStart id2 g7"], bench.TakeSent());
        Assert.Equal(["APP_START:dev 0", "LOGIN:g7 0"], bench.Pending);
    }

    [Fact]
    public async Task ALogoutIsHeardOfInTheNextEventOnly()
    {
        var bench = await new TelemetryBench().StartAsync();
        await bench.Pipeline.LoginAsync("g7", "p9", default);
        // A blank game user id must not throw. Whatever it leads to is discarded by the TakeSent
        // below.
        await bench.Pipeline.LoginAsync(" ", "p1", default);
        bench.TakeSent();

        bench.Pipeline.Logout();
        Assert.Empty(bench.Sent);
        await PassAsync(bench, minutes: 2);

        Assert.Equal(["liveness id1"], bench.TakeSent());
        // Both ids are overwritten with empty text, and these are the last writes, so the tick
        // after the logout stores nothing more.
        Assert.Equal([("vantora.analytics.currentGameUserId", ""), ("vantora.analytics.currentPlatformUserId", "")], bench.Written[^2..]);
    }

    /// <summary>
    /// A currency code needs three characters that are not blank: two, four and three spaces are
    /// refused alike. An amount of zero has its own exception type, which is matched exactly.
    /// </summary>
    [Theory]
    [InlineData("", "USD", 1, typeof(ArgumentException), "orderId")]
    [InlineData("o", "US", 1, typeof(ArgumentException), "currencyCode")]
    [InlineData("o", "USDT", 1, typeof(ArgumentException), "currencyCode")]
    [InlineData("o", "   ", 1, typeof(ArgumentException), "currencyCode")]
    [InlineData("o", "USD", 0, typeof(ArgumentOutOfRangeException), "amount")]
    public async Task AChargeThatCannotBeBookedIsRefused(string orderId, string currency, int amount, Type error, string parameter)
    {
        var bench = await new TelemetryBench().StartAsync();
        // Even a valid charge is refused until a player has logged in, so the login must come
        // before the argument checks can be reached.
        await Assert.ThrowsAsync<InvalidOperationException>(() => bench.Pipeline.ChargeAsync("o", "USD", 1, "p", default));
        await bench.Pipeline.LoginAsync("g7", "p9", default);
        bench.TakeSent();

        var refusal = await Assert.ThrowsAsync(error, () => bench.Pipeline.ChargeAsync(orderId, currency, amount, "p", default));

        Assert.Equal(parameter, ((ArgumentException)refusal).ParamName);
        Assert.Empty(bench.Sent);
    }

    /// <summary>
    /// The unfinished answer keeps the start in flight, so later events have to queue behind it.
    /// </summary>
    [Fact]
    public async Task EventsWaitForEachOther()
    {
        var answer = new TaskCompletionSource();
        var bench = new TelemetryBench { Answering = answer.Task };
        var start = bench.StartAsync();
        // Relies on the start running as far as its send before StartAsync hands back the
        // unfinished task.
        Assert.Single(bench.Sent);

        var login = bench.Pipeline.LoginAsync("g7", "p9", default);
        var late = bench.Pipeline.LoginAsync("g8", "p9", new CancellationToken(canceled: true));
        Assert.Equal(["appStart id1"], bench.TakeSent());
        answer.SetResult();
        await Task.WhenAll(start, login);

        Assert.Equal(["login id1 g7"], bench.TakeSent());
        // The cancelled login fails for its caller alone. It is never sent, and the login queued
        // before it is unaffected.
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => late);
    }

    [Fact]
    public async Task NothingLeavesAfterDisposalNotEvenWhatWasWaitingItsTurn()
    {
        var answer = new TaskCompletionSource();
        var bench = await new TelemetryBench().StartAsync();
        bench.Answering = answer.Task;
        var login = bench.Pipeline.LoginAsync("g7", "p9", default);
        var waiting = bench.Pipeline.LoginAsync("g8", "p9", default);
        bench.TakeSent();

        // One login is already in flight and the other is queued. The first may finish normally
        // once answered, while the second must fail instead of being sent.
        bench.Pipeline.Dispose();
        answer.SetResult();

        await login;
        await Assert.ThrowsAsync<ObjectDisposedException>(() => waiting);
        await Assert.ThrowsAsync<ObjectDisposedException>(() => bench.Pipeline.TickAsync(default));
        Assert.Empty(bench.Sent);
    }

    [Fact]
    public async Task VerboseLinesTellOfEachSendButNeverTheKey()
    {
        var bench = await new TelemetryBench(verbose: true) { CollectorIsUp = false }.StartAsync();

        Assert.StartsWith("Analytics transport action=send outcome=dispatching mode=network messageType=APP_START correlationId=dev rawPayload={", bench.Log[0]);
        Assert.Equal("Analytics transport action=receive outcome=failed mode=network messageType=APP_START correlationId=dev "
            + "statusCode=503 errorMessage=busy rawResponse=busy", bench.Log[1]);
        // The bench's application key is the word key, so the search includes its quotes. Without
        // them it could match ordinary text in a line.
        Assert.DoesNotContain(bench.Log, line => line.Contains("\"key\""));
    }

    [Fact]
    public async Task NothingWorksBeforeInitialisation()
    {
        var bench = new TelemetryBench();

        await Assert.ThrowsAsync<InvalidOperationException>(() => bench.Pipeline.LoginAsync("g7", "p9", default));
        await Assert.ThrowsAsync<InvalidOperationException>(() => bench.Pipeline.TickAsync(default));
        await Assert.ThrowsAsync<InvalidOperationException>(() => bench.Pipeline.HandleVisibilityChangedAsync(false, default));
    }

    /// <summary>
    /// Ticks once however far the clock moves, so a long pass is one late tick, not many punctual
    /// ones.
    /// </summary>
    static Task PassAsync(TelemetryBench bench, double minutes)
    {
        bench.Clock += TimeSpan.FromMinutes(minutes);
        return bench.Pipeline.TickAsync(default);
    }
}
