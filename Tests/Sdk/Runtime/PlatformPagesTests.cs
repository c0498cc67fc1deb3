/*
 * Plays whole sessions: logging in, making and linking accounts, buying coins, trouble on the
 * platform and links from outside. PlatformGame starts a local server and the engine, and its
 * Requests and Heard record what went out and which user changes came back. A call to the manager
 * returns a task that often waits for a page, so a test keeps the task, works the page and only
 * then finishes the task. Starting the game again keeps its data folder and clears both records.
 */
namespace Vantora.Tests.Runtime;

using Hollix;
using Vantora.Core;
using Vantora.Interop;
using Vantora.Pages;
using static SdkUserStateChangeReason;

/// <summary>The real manager on the real engine, with the real server behind it, played as a player does.</summary>
public sealed class PlatformPagesTests
{
    [Fact]
    public void Nobody_is_asked_anything_the_first_time_nor_the_next()
    {
        using var game = new PlatformGame();
        var guest = game.LetIn();

        Assert.True(guest is { Guest: true, Coins: 0 });
        Assert.Null(game.Page);
        // One login is heard twice, both times with the same reason.
        Assert.Equal([Login, Login], game.Heard.Select(change => change.Reason));
        Assert.Equal(["GET /conf/v2/config", "GET //api/v2/checkLoginUrl", "GET /", "POST /page/act"], game.Requests.Take(4));
        // Only the first four requests have a fixed order. The rest are sorted before they are
        // counted, so it doesn't matter which of the seven came first.
        Assert.Equal(
            [("GET /api/v2/user", 4), ("GET /api/v2/user/games/status/376", 3)],
            game.Requests.Skip(4).Order().CountBy(request => request).Select(request => (request.Key, request.Value)));
        Assert.False(Scenes.FindObject("WebViewDimOverlay")!.Active);
        Assert.True(File.Exists(Path.Combine(game.DataFolder, EndpointResolver.SDK_ENDPOINT_CACHE_FILE_NAME)));
        // The token may stand neither in the log nor readable in the preferences, though the next
        // start has to get in without asking.
        Assert.DoesNotContain(game.Engine.Lines, line => line.Contains(game.Sdk.GetUserAccessToken().Value!));
        Assert.DoesNotContain(game.Sdk.GetUserAccessToken().Value!, File.ReadAllText(Path.Combine(game.DataFolder, "preferences.json")));

        game.Start();
        Assert.Equal(guest.UserId, game.LetIn().UserId);
        // Start has cleared Requests, so this speaks of the second run alone: the same user came
        // back without the log-in page being loaded.
        Assert.DoesNotContain("GET /", game.Requests);
    }

    [Fact]
    public void A_closed_log_in_page_is_a_cancelled_login_and_comes_back_when_asked()
    {
        using var game = new PlatformGame(hasMember: true);
        game.Initialize();
        // Both ways out are tried in one game, so the second round also shows that a cancelled
        // login leaves the manager ready for another.
        foreach (var close in (Action[])[() => game.Page!.Press("close"), () => PlatformGame.Press(Key.Escape)])
        {
            var login = game.Sdk.LoginAsync();
            game.UntilPage("log-in");
            close();
            Assert.Equal(ErrorCode.Login_Cancel, game.Engine.Finish(login).ErrorCode);
            game.Engine.Step(2);
            Assert.Null(game.Page);
        }
    }

    [Fact]
    public void The_game_gets_darker_behind_a_page_that_is_seen_not_while_it_is_asked_for()
    {
        using var game = new PlatformGame(hasMember: true);
        game.Initialize();
        // However long that takes on a slow computer.
        game.Server.Faults.Slow("POST /page/act", TimeSpan.FromSeconds(1));
        // The answer is held back for a second, which leaves time to look at the overlay while the
        // page exists but isn't seen yet.
        _ = game.Sdk.LoginAsync();
        var dim = Scenes.FindObject("WebViewDimOverlay")!;
        game.Engine.StepUntil(() => dim.Active);
        game.Engine.Step(60);
        Assert.False(game.Page!.IsSeen);
        // The overlay is active already, but its alpha stays 0 until the page can be seen; then it
        // rises to 0.3.
        Assert.Equal(0, dim.Require<Image>().Color.A);
        // The page has to outlive both the click and Escape, because the log-in page is still
        // awaited below.
        dim.Require<Button>().Click();
        Keys.Press(Key.Escape);

        game.UntilPage("log-in");
        game.Engine.Step(60);
        Assert.Equal(0.3f, dim.Require<Image>().Color.A);
    }

    [Fact]
    public void An_account_is_made_with_the_keyboard_alone()
    {
        using var game = new PlatformGame(hasMember: true);
        game.Initialize();
        var login = game.Sdk.LoginAsync();
        var page = game.UntilPage("log-in");

        // Expects the focus in the password field: Tab moves on to the button and Enter presses
        // it. A refused try leaves the player on the log-in page, which is why that page is
        // awaited again.
        void Register()
        {
            PlatformGame.Press(Key.Tab);
            PlatformGame.Press(Key.Enter);
            game.Engine.Step(2);
            game.UntilPage("log-in");
        }

        // Nothing is clicked first, so the page has to open with the focus in the name field.
        // After the refusal the focus is back behind the G, and olden Ladle completes it to Golden
        // Ladle.
        Keys.Type("G");
        PlatformGame.Press(Key.Tab);
        Keys.Type("sesame");
        Register();
        // The name was too short: it is the one to go on with.
        Keys.Type("olden Ladle");
        PlatformGame.Press(Key.Tab);
        Register();
        // The password was too short. It still stands there until a new one is typed, and can be looked at.
        Assert.Equal(("Golden Ladle", "sesame"), (page.Fields["name"], page.Fields["password"]));
        Assert.Contains(page.Object.All<Label>(), label => label.Text.StartsWith("A password has"));
        // Exactly one eye may be active. The first tap shows the password and the second hides it
        // again.
        var eye = page.Object.All<PasswordEye>().Single(eye => eye.Object.Active);
        game.Tap(eye.Rect.Middle());
        Assert.False(eye.Object.Parent!.Require<InputField>().Secret);
        game.Tap(eye.Rect.Middle());

        // Typing after a refusal replaces the old password: the field holds sesame seeds, not
        // sesamesesame seeds. The taps on the eye must not have taken the focus away.
        Keys.Type("sesame seeds");
        game.Engine.Step(1);
        Assert.Equal("sesame seeds", page.Fields["password"]);
        PlatformGame.Press(Key.Tab);
        PlatformGame.Press(Key.Enter);
        Assert.True(game.Engine.Finish(login).Value is { Guest: false });
    }

    [Fact]
    public void A_guest_links_an_account_buys_coins_logs_out_and_is_back_with_everything()
    {
        using var game = new PlatformGame();
        var guest = game.LetIn();
        // A blank game account is refused before any page opens.
        Assert.Equal(ErrorCode.Account_Bind_Failed, game.Engine.Finish(game.Sdk.BindAccountAsync(" ")).ErrorCode);
        Assert.Null(game.Page);
        // The shop is opened from a pool thread while Finish goes on stepping the engine.
        var shop = game.Engine.Finish(Task.Run(() => game.Server.OpenShopAsync(game.Sdk.GetUserAccessToken().Value!)));
        game.Sdk.SetGameAccountId(shop);

        var closed = game.Sdk.BindAccountAsync(shop);
        game.UntilPage("guest").Press("close");
        Assert.Equal(ErrorCode.Account_Bind_Canceled, game.Engine.Finish(closed).ErrorCode);

        // Only the changes that come from binding are to be looked at below.
        game.Heard.Clear();
        var binding = game.Sdk.BindAccountAsync(shop);
        Register(game);
        var member = game.Engine.Finish(binding);
        Assert.True(member.IsSuccess, member.Message);
        // Binding turns the guest into a member under the same user id, so what belongs to the
        // guest stays.
        Assert.Equal((guest.UserId, false, shop), (member.Value.UserId, member.Value.Guest, member.Value.GameAccountId));
        game.Settle();
        Assert.Contains(AccountBound, game.Heard.Select(change => change.Reason));
        Assert.All(game.Heard, change => Assert.True(change.HasUserProfile));

        Assert.True(game.Engine.Finish(game.Sdk.OpenTopUpPageAsync()).IsSuccess);
        game.UntilPage("top-up").Press("buy:330");
        game.UntilPage("thank-you");
        // The coins arrive while the thank-you page is still open; the game needn't wait for it to
        // be closed.
        game.Engine.StepUntil(() => game.Heard.Any(change => change is { Reason: TopUpCompleted, UserProfile.Coins: 330 }));
        game.Page!.Press("close");

        // Lets running requests end first, so that none of their changes comes after the logout,
        // which has to be the last one heard.
        game.Settle();
        Assert.True(game.Engine.Finish(game.Sdk.LogoutAsync()).IsSuccess);
        Assert.Equal((Logout, false), (game.Heard[^1].Reason, game.Heard[^1].IsAuthenticated));
        Assert.Equal(ErrorCode.Login_Required, game.Sdk.GetUserRefreshToken().ErrorCode);

        var login = game.Sdk.LoginAsync();
        var page = game.UntilPage("log-in");
        // The account was made as Golden Ladle; the log-in finds it in small letters too.
        page.Type("name", "golden ladle");
        page.Type("password", "sesame seeds");
        page.Press("login");
        var back = game.Engine.Finish(login).Value;
        Assert.Equal((guest.UserId, 330, shop), (back.UserId, back.Coins, back.GameAccountId));
    }

    /// <summary>Away, in trouble, talking nonsense: the login outlives it, and the screen says what to do.</summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(500, "failed on purpose")]
    [InlineData(200, "<html>nonsense</html>")]
    public void A_platform_in_trouble_costs_a_player_nothing(int status, string answer)
    {
        using var game = new PlatformGame();
        var guest = game.LetIn();

        game.Start();
        // The start itself goes well. The trouble begins afterwards, so that it hits the login and
        // not the configuration.
        Assert.True(game.Initialize().IsSuccess);
        game.Sdk.Language = Language.de;
        // Status 0 means that the sender throws and nothing reaches the server. With the other two
        // the server answers, and the 200 with nonsense has to count as trouble as well.
        game.IsPlatformAway = status == 0;
        if (status > 0)
            foreach (var request in (string[])["/api/v2", "/page/act"])
                game.Server.Faults.Fail(request, status, answer);
        var login = game.Sdk.LoginAsync();
        var page = game.UntilPage("out-of-reach");
        Assert.Contains(page.Object.All<Label>(), label => label.Text.Contains("Dein Laden ist sicher."));
        page.Press("retry");
        // A retry under the same trouble leads to the same page; only closing it ends the login,
        // without success.
        game.UntilPage("out-of-reach").Press("close");
        Assert.False(game.Engine.Finish(login).IsSuccess);

        game.IsPlatformAway = false;
        game.Server.Faults.Clear();
        // The saved login has survived the failures: the same guest comes back and no page asks
        // for anything.
        var back = game.Engine.Finish(game.Sdk.LoginAsync());
        Assert.Equal(guest.UserId, back.Value.UserId);
        Assert.Null(game.Page);
    }

    [Fact]
    public void While_the_platform_thinks_nothing_can_be_pressed_twice_but_the_way_out_works()
    {
        using var game = new PlatformGame();
        game.LetIn();
        game.Engine.Finish(game.Sdk.OpenTopUpPageAsync());
        // A guest who wants to buy coins gets the page for linking an account instead of the shop.
        var page = game.UntilPage("guest");
        // Five seconds keep the page busy during all the presses below.
        game.Server.Faults.Slow("/page/act", TimeSpan.FromSeconds(5));

        page.Press("logout");
        Assert.True(page.IsBusy);
        Assert.Throws<InvalidOperationException>(() => page.Press("logout"));
        // Counted after the logout has been sent. Enter and a tap on another button must not add a
        // request.
        var sent = game.Requests.Count;
        PlatformGame.Press(Key.Enter);
        game.Tap(page.Object.All<Button>().First(button => button.Object.Name == "quiet" && button.Object.Active).Rect.Middle());
        Assert.Equal(sent, game.Requests.Count);

        page.Press("close");
        game.Engine.Step(2);
        Assert.Null(game.Page);
    }

    /// <summary>
    /// Each case names something that the page itself may report to the game. Coming as a link it
    /// must not change the tokens, log out or open the browser.
    /// </summary>
    [Theory]
    [InlineData("userlogin?accessToken=a.b.c&refreshToken=d.e.f")]
    [InlineData("savetoken?accessToken=a.b.c&refreshToken=d.e.f")]
    [InlineData("logout")]
    [InlineData("openurl?url=http%3A%2F%2Fexample.com")]
    public void A_link_from_outside_logs_nobody_in_or_out(string message)
    {
        using var game = new PlatformGame();
        var player = game.LetIn();
        var token = game.Sdk.GetUserAccessToken().Value;
        var opened = new List<Uri>();
        App.Browser = opened.Add;
        game.Heard.Clear();

        var scheme = DeepLinkSchemeUtility.Compute(App.Identifier);
        // HandOver succeeds only when a running game takes the link, and this one does so only
        // while its engine steps. It therefore waits on a pool thread while Finish steps.
        var handOver = Task.Run(() => DesktopDeepLinks.HandOver([$"{scheme}://{message}"], game.DataFolder));
        Assert.True(game.Engine.Finish(handOver));
        game.Settle();

        Assert.Equal(token, game.Sdk.GetUserAccessToken().Value);
        Assert.Equal(player.UserId, game.Engine.Finish(game.Sdk.GetUserInfoAsync()).Value.UserId);
        // A link may cause the profile to be fetched again, any number of times, but no other
        // change.
        Assert.Equal([ProfileRefreshed], game.Heard.Select(change => change.Reason).Distinct());
        Assert.Empty(opened);
    }

    static void Register(PlatformGame game)
    {
        var page = game.UntilPage("guest");
        page.Type("name", "Golden Ladle");
        page.Type("password", "sesame seeds");
        page.Press("bind");
    }
}
