/*
 * Checks how a core starts, which calls wait for that start and what disposal does before, during
 * and after it. The tests hold the platform's answers back with a TaskCompletionSource, act while
 * the start hangs, and then release it. That makes the order of events fixed rather than a matter
 * of timing.
 */
namespace Vantora.Tests.Core;

using Vantora.Core;

public class LifecycleTests
{
    [Fact]
    public async Task Callers_share_one_start_and_early_ones_wait_for_it()
    {
        using var host = new SdkHost();
        // Before any start has begun, calls fail at once instead of waiting: two through their
        // result, and the top-up page by throwing.
        Assert.Equal(ErrorCode.Init_Required, host.Core.AccessToken.errorCode);
        Assert.False((await host.Core.LoginAsync()).isSuccess);
        await Assert.ThrowsAsync<InvalidOperationException>(host.Core.OpenTopUpPageAsync);

        var answering = new TaskCompletionSource();
        host.Platform.Answering = answering.Task;
        var start = host.Core.InitializeAsync();
        // The same task comes back while the start is still running, so a second caller cannot
        // begin a second search.
        Assert.Same(start, host.Core.InitializeAsync());
        host.SaveSession();
        // Unlike the login above, this one finds a start under way and waits for it. Its success
        // shows that it went on after the release.
        var login = host.Core.LoginAsync();
        answering.SetResult();

        Assert.True((await login).isSuccess);
        Assert.Single(host.Platform.Requests, "GET /conf/v2/config");
    }

    [Fact]
    public async Task Disposal_ends_a_start_that_still_searches()
    {
        var answering = new TaskCompletionSource();
        using var host = new SdkHost();
        host.Platform.Answering = answering.Task;
        var start = host.Core.InitializeAsync();
        while (host.Platform.Requests.Count == 0) await Task.Yield();

        // A request is on record by now, so the start is certainly held inside its search when the
        // disposal comes.
        host.Core.Dispose();
        answering.SetResult();

        var reason = Assert.IsType<ObjectDisposedException>((await start).errorMessage);
        Assert.StartsWith("SDK was disposed during initialization (endpoint resolution).", reason.Message);
        Assert.Empty(host.Events);
        // A disposed core cannot be started again.
        Assert.False((await host.Core.InitializeAsync()).isSuccess);
    }

    [Fact]
    public async Task A_core_that_a_listener_disposes_as_it_starts_stays_disposed()
    {
        using var host = new SdkHost();
        // Disposes from inside the event that the start raises, so the start must look at the
        // core's state again before it reports success.
        host.Core.EventRaised += _ => host.Core.Dispose();
        Assert.IsType<ObjectDisposedException>((await host.Core.InitializeAsync()).errorMessage);
        Assert.False((await host.Core.InitializeAsync()).isSuccess);
    }

    [Fact]
    public async Task Whoever_waited_for_a_core_that_ended_at_once_hears_of_it()
    {
        var answering = new TaskCompletionSource();
        using var host = new SdkHost();
        host.Platform.Answering = answering.Task;
        // Attached before the user call begins its wait and run synchronously, so the disposal
        // happens as the start completes, ahead of the waiting call.
        _ = host.Core.InitializeAsync().ContinueWith(_ => host.Core.Dispose(), TaskContinuationOptions.ExecuteSynchronously);
        var user = host.Core.GetUserInfoAsync();
        answering.SetResult();
        Assert.Equal(ErrorCode.Init_Required, (await user).errorCode);
    }

    [Fact]
    public async Task Disposal_cancels_a_login_that_waits_for_its_page()
    {
        using var host = await SdkHost.StartAsync();
        var login = host.Core.LoginAsync();
        host.Core.Dispose();
        Assert.Equal(ErrorCode.Login_Cancel, (await login).errorCode);
        // The page speaks after the disposal, and its tokens must not be saved.
        host.Pages.PageSays("userlogin?accessToken=a&refreshToken=r");
        Assert.Equal("", host.SavedTokens);
    }

    [Fact]
    public async Task A_core_without_a_name_does_not_start()
    {
        // A name of blanks counts as missing. The start reports this in its result and sends no
        // request.
        using var host = new SdkHost(options => options.SdkName = " ");
        var start = await host.Core.InitializeAsync();
        Assert.Contains("SdkCoreOptions.SdkName", start.errorMessage!.ToString());
        Assert.Empty(host.Platform.Requests);
    }

    /// <summary>
    /// An empty id stays empty and "abcd" is hidden entirely. "abcdefg" keeps two characters at
    /// either end, which leaves its middle three hidden.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("abcd", "***")]
    [InlineData("abcdefg", "ab***fg")]
    public void Logs_never_show_a_whole_device_id(string id, string shown) => Assert.Equal(shown, SdkEnvironmentResolver.MaskDeviceId(id));
}
