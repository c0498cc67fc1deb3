/*
 * Follows the session from login to logout: where tokens come from, when they are saved and what
 * makes the core drop them. With a saved session a login first tries to renew it and opens the
 * page only if that fails. Without one it goes straight to the page. SdkHost joins the core to
 * FakePlatform and FakeWebView, whose answers come at once unless a test holds them. This lets
 * tests look at the page right after an unawaited login.
 */
namespace Vantora.Tests.Core;

using Vantora.Core;
using static Vantora.Core.SdkCoreEventKind;

public class LoginTests
{
    [Fact]
    public async Task A_new_player_gets_in_through_the_page()
    {
        using var host = new SdkHost();
        await host.Core.InitializeAsync();
        // Taking the requests also empties the list, so the check after the login sees only what
        // the login caused.
        Assert.Equal(["GET /conf/v2/config", "GET //api/v2/checkLoginUrl"], host.Platform.TakeRequests());

        var login = host.Core.LoginAndRefreshUserAsync();
        Assert.Equal(FakePlatform.Address, host.Pages.Url);
        Assert.Equal("gameSDK.setState('376','vantora15768fbc' ,'' ,'dev-1' ,'en' , '' , '', 'False', '');", host.Pages.EmbedScript);
        // The command is recognised whatever its case: other tests send "userlogin".
        host.Pages.PageSays("UserLogin?accessToken=a.b-c_d&refreshToken=r.s");

        var player = await login;
        Assert.Equal(("u1", 66, true), (player.Value.UserId, player.Value.Coins, player.Value.Guest));
        // A plain login asks for the user once. The refresh that follows asks again and adds the
        // game's binding status.
        Assert.Equal(["GET /api/v2/user", "GET /api/v2/user", "GET /api/v2/user/games/status/376"], host.Platform.TakeRequests());
        Assert.Equal([Initialized, WebViewClosed, WebViewLoginCompleted, UserLoggedIn], host.Events);
        Assert.Equal("a.b-c_d r.s", host.SavedTokens);
        Assert.False(host.Pages.IsOpen);
    }

    [Fact]
    public async Task A_saved_session_is_renewed_without_a_page()
    {
        using var host = await SdkHost.StartAsync();
        host.SaveSession();

        Assert.True((await host.Core.LoginAsync()).isSuccess);

        Assert.Equal(["POST /api/v2/token/access", "GET /api/v2/user"], host.Platform.TakeRequests());
        // Sent ends with the renewal and the user request, so the second from the end is the
        // renewal. It carries the refresh token, not the access token.
        Assert.Equal("old-refresh", host.Platform.Sent[^2].Authorization);
        Assert.Equal("new-access new-refresh", host.SavedTokens);
        Assert.Equal(0, host.Pages.Opened);
        await host.Core.OpenWebViewAsync(WebViewPage.Default);
        // The login brought new tokens without a page, and the next page opened is asked to reload
        // once.
        Assert.Equal(1, host.Pages.Reloads);
    }

    /// <summary>A platform may take each saved session only once.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("401")]
    public async Task Two_log_ins_at_once_keep_the_session_that_the_first_one_brings(string? refusal)
    {
        using var host = await SdkHost.StartAsync();
        host.SaveSession();
        var answers = new TaskCompletionSource[] { new(), new() };
        // ToArray runs both logins now, one after the other. Each request keeps the gate that was
        // set when it was sent, so the two can be released separately.
        var logins = answers.Select(answer =>
        {
            host.Platform.Answering = answer.Task;
            return host.Core.LoginAsync();
        }).ToArray();
        // Opens the gate for what follows the renewals, such as the user requests.
        host.Platform.Answering = Task.CompletedTask;

        answers[0].SetResult();
        Assert.True((await logins[0]).isSuccess);
        // The second renewal is still held, and answers are chosen on release, so this refusal
        // hits it after the first login has succeeded.
        if (refusal != null) host.Platform.Answers["/api/v2/token/access"] = FakePlatform.Refused(refusal);
        answers[1].SetResult();

        Assert.Equal(0, host.Pages.Opened);
        // Even with a 401 for its own renewal the second login succeeds, because the session that
        // the first one brought is still good.
        Assert.True((await logins[1]).isSuccess);
        Assert.Equal("new-access new-refresh", host.SavedTokens);
    }

    [Fact]
    public async Task Closing_the_page_cancels_the_login_and_the_next_one_opens_it_again()
    {
        using var host = await SdkHost.StartAsync();
        var login = host.Core.LoginAsync();
        // While one login waits for its page, another is turned away with an error and the first
        // goes on waiting.
        Assert.Equal(ErrorCode.Unknown, (await host.Core.LoginAsync()).errorCode);

        host.Pages.PlayerCloses();

        Assert.Equal(ErrorCode.Login_Cancel, (await login).errorCode);
        // The cancellation is raised before the closing. A login that succeeds has them the other
        // way round: closed first, then completed.
        Assert.Equal([WebViewLoginCanceled, WebViewClosed], host.Events);
        _ = host.Core.LoginAsync();
        Assert.True(host.Pages.IsOpen);
    }

    [Fact]
    public async Task A_login_page_that_cannot_open_ends_the_login()
    {
        using var host = await SdkHost.StartAsync();
        host.Pages.Trouble = new InvalidOperationException("no view");
        // A view that fails to open counts as a cancelled login. The core must also forget the
        // attempt, or the next login would be turned away as a second one.
        Assert.Equal(ErrorCode.Login_Cancel, (await host.Core.LoginAsync()).errorCode);

        host.Pages.Trouble = null;
        var login = host.Core.LoginAsync();
        host.Pages.PageSays("userlogin?accessToken=a&refreshToken=r");
        Assert.True((await login).isSuccess);
    }

    /// <summary>
    /// No answer ("0"), 429, 500 and 503 are trouble that may pass, so the session stays. 401, 403
    /// and a failure without a status count as refusal and delete it.
    /// </summary>
    [Theory]
    [InlineData("/api/v2/token/access", "0", true)]
    [InlineData("/api/v2/token/access", "503", true)]
    [InlineData("/api/v2/token/access", "429", true)]
    [InlineData("/api/v2/token/access", "401", false)]
    [InlineData("/api/v2/token/access", null, false)]
    [InlineData("/api/v2/user", "500", true)]
    [InlineData("/api/v2/user", "403", false)]
    public async Task A_guest_keeps_the_saved_session_unless_the_platform_refuses_it(string path, string? status, bool kept)
    {
        using var host = await SdkHost.StartAsync();
        host.SaveSession();
        host.Platform.Answers[path] = FakePlatform.Refused(status);

        var login = host.Core.LoginAsync();
        Assert.True(host.Pages.IsOpen);
        // The page is given blank tokens in every case, even where the saved session is kept.
        Assert.Contains("'en' , '' , ''", host.Pages.EmbedScript);
        host.Pages.PlayerCloses();
        Assert.Equal(ErrorCode.Login_Cancel, (await login).errorCode);
        Assert.Equal(kept, host.SavedTokens != "");

        host.Platform.Answers.Clear();
        // No page is answered here, so success proves that the kept session still works.
        if (kept) Assert.True((await host.Core.LoginAsync()).isSuccess);
    }

    /// <summary>
    /// An empty token and a missing one are treated alike. With "a2" and an empty refresh token the
    /// result is "a2 old-refresh", and with only "r2" it is "old-access r2".
    /// </summary>
    [Theory]
    [InlineData("""{"accessToken":"a2","refreshToken":""}""", "a2 old-refresh")]
    [InlineData("""{"refreshToken":"r2"}""", "old-access r2")]
    public async Task A_blank_token_never_replaces_a_held_one(string answer, string saved)
    {
        using var host = await SdkHost.StartAsync();
        host.SaveSession();
        host.Platform.Answers["/api/v2/token/access"] = FakePlatform.Data(answer);

        Assert.True((await host.Core.LoginAsync()).isSuccess);
        Assert.Equal(saved, host.SavedTokens);
    }

    [Fact]
    public async Task Logout_forgets_the_player_and_ends_a_waiting_login()
    {
        using var host = await SdkHost.StartLoggedInAsync();
        host.Pages.PageSays("logout");
        Assert.Equal([WebViewClosed, UserLoggedOut], host.Events);
        Assert.Equal("", host.SavedTokens);
        Assert.Equal(ErrorCode.Login_Required, host.Core.GetExchangeTokenForUser().errorCode);

        var login = host.Core.LoginAsync();
        // Logging out succeeds with nobody logged in, and it also ends the login that waits for
        // its page.
        Assert.True((await host.Core.LogoutAsync()).isSuccess);
        Assert.Equal(ErrorCode.Login_Cancel, (await login).errorCode);
    }

    [Fact]
    public async Task Tokens_that_arrive_after_the_logout_are_not_kept()
    {
        using var host = await SdkHost.StartAsync();
        host.SaveSession();
        var answering = new TaskCompletionSource();
        host.Platform.Answering = answering.Task;
        var login = host.Core.LoginAsync();
        // The logout falls while the renewal is held, so the platform's new tokens arrive for a
        // session that no longer exists.
        await host.Core.LogoutAsync();

        // The late tokens are dropped and the login turns to the page, which the loop below waits
        // for.
        answering.SetResult();
        while (!host.Pages.IsOpen) await Task.Yield();

        host.Pages.PlayerCloses();
        Assert.False((await login).isSuccess);
        Assert.Equal("", host.SavedTokens);
    }

    [Fact]
    public async Task The_exchange_token_names_the_session_and_the_device()
    {
        using var host = await SdkHost.StartLoggedInAsync();
        var token = Convert.FromBase64String(host.Core.GetExchangeTokenForUser().result!);
        // The token is Base64 over the UTF-8 text of both values, here
        // "jwt=access&deviceId=dev-1".
        Assert.Equal("jwt=access&deviceId=dev-1"u8, token);
    }
}
