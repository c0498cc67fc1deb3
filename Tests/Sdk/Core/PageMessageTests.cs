/*
 * Checks what the core does with messages, depending on whether they come from its own page or
 * through a link from outside. PageSays is the page's way in and LinkArrives the outside one. A
 * page may change the session and open the browser. A link may report a top-up, but it may bring
 * tokens only once after a page has sent the player to the browser.
 */
namespace Vantora.Tests.Core;

using Vantora.Core;
using static Vantora.Core.SdkCoreEventKind;

public class PageMessageTests
{
    /// <summary>
    /// A missing orderId gives null and an empty one stays empty, while "+" reads as a space. The
    /// refresh is on by default and turned off by "FALSE" or "0". In the last row the blank
    /// shouldRefreshProfile still takes precedence over refreshProfile=false, and blank means on.
    /// </summary>
    [Theory]
    [InlineData("topupcompleted", null, true)]
    [InlineData("paymentcompleted?orderId=o1&shouldRefreshProfile=FALSE", "o1", false)]
    [InlineData("topupcompleted?orderId=o+1&refreshProfile=0", "o 1", false)]
    [InlineData("topupcompleted?orderId=&shouldRefreshProfile=&refreshProfile=false", "", true)]
    public async Task A_finished_top_up_reaches_the_game_and_leaves_the_page_open(string message, string? order, bool refresh)
    {
        using var host = await SdkHost.StartLoggedInAsync();
        SdkTopUpCompletionMessage? heard = null;
        // Every event overwrites this, and one with another kind of state sets it to null. The
        // check thus needs the completion to be the last event raised.
        host.Core.EventRaised += e => heard = e.State as SdkTopUpCompletionMessage;
        await host.Core.OpenTopUpPageAsync();
        Assert.Equal(FakePlatform.Address + "payment", host.Pages.Url);

        host.Pages.PageSays(message);

        Assert.Equal((message.Split('?')[0], order, refresh), (heard!.Path, heard.OrderId, heard.ShouldRefreshProfile));
        Assert.True(host.Pages.IsOpen);
    }

    [Fact]
    public async Task Tokens_that_are_incomplete_change_nothing()
    {
        using var host = await SdkHost.StartAsync();
        _ = host.Core.LoginAsync();
        // "+" is read as a space, so this refresh token is blank and the pair is incomplete.
        host.Pages.PageSays("userlogin?accessToken=a&refreshToken=+");
        // Parameter names must match in case, unlike the command itself: "AccessToken" is not
        // taken for "accessToken".
        host.Pages.PageSays("userlogin?AccessToken=a&refreshToken=r");
        Assert.True(host.Pages.IsOpen);
        Assert.Empty(host.Events);
    }

    [Fact]
    public async Task A_page_refreshes_the_player_and_the_button()
    {
        using var host = await SdkHost.StartLoggedInAsync();
        // Five messages make three events: "init" and an unknown command are accepted silently.
        foreach (var message in new[] { "updateuserinfo", "hidebutton", "showbutton", "init", "unheard-of" }) host.Pages.PageSays(message);
        Assert.Equal([UserInfoUpdated, FloatingButtonHideRequested, FloatingButtonShowRequested], host.Events);
    }

    /// <summary>
    /// The address is decoded before it is judged. Only the https one reaches the browser, while a
    /// file address, a bare path and another program's scheme are ignored.
    /// </summary>
    [Theory]
    [InlineData("https%3A%2F%2Fvantora.example%2Fhelp%3Fa%3D1", "https://vantora.example/help?a=1")]
    [InlineData("file%3A%2F%2F%2Fetc%2Fhostname", null)]
    [InlineData("/etc/hostname", null)]
    [InlineData("steam%3A%2F%2Frun%2F1", null)]
    public async Task Pages_open_nothing_but_the_web(string url, string? opened)
    {
        using var host = await SdkHost.StartLoggedInAsync();
        await host.Core.OpenWebViewAsync(WebViewPage.Default);
        host.Pages.PageSays("openurl?url=" + url);
        Assert.Equal(opened is null ? [] : [opened], host.OpenedInBrowser);
        Assert.True(host.Pages.IsOpen);

        // The same message closes the top-up page but leaves the default page open, even when the
        // address itself is refused.
        await host.Core.OpenTopUpPageAsync();
        host.Pages.PageSays("openurl?url=" + url);
        Assert.False(host.Pages.IsOpen);
    }

    /// <summary>
    /// These commands work when a page sends them. Arriving by link without a page having asked,
    /// they must leave tokens, events and browser untouched.
    /// </summary>
    [Theory]
    [InlineData("userlogin?accessToken=x&refreshToken=y")]
    [InlineData("bindgame?accessToken=x&refreshToken=y")]
    [InlineData("savetoken?accessToken=x&refreshToken=y")]
    [InlineData("openurl?url=https%3A%2F%2Fvantora.example")]
    [InlineData("logout")]
    public async Task A_stranger_s_link_cannot_touch_the_session(string message)
    {
        using var host = await SdkHost.StartLoggedInAsync();
        host.LinkArrives("vantora15768fbc://" + message);
        Assert.Equal("access refresh", host.SavedTokens);
        Assert.Empty(host.Events);
        Assert.Empty(host.OpenedInBrowser);
        Assert.True(host.Core.IsLoggedIn.result);
    }

    [Fact]
    public async Task Nor_can_it_complete_a_login_that_waits_for_its_page()
    {
        using var host = await SdkHost.StartAsync();
        var login = host.Core.LoginAsync();
        host.LinkArrives("vantora15768fbc://UserLogin?accessToken=x&refreshToken=y");
        // The waiting login must not take a link for its page's answer, although the message has
        // the very form that would complete it.
        Assert.False(login.IsCompleted);
        Assert.True(host.Pages.IsOpen);
    }

    [Fact]
    public async Task A_page_that_sent_the_player_to_the_browser_gets_one_answer_by_link()
    {
        using var host = await SdkHost.StartLoggedInAsync();
        await host.Core.OpenWebViewAsync(WebViewPage.Default);
        // Sending the player to the browser allows one answer by link. The first link uses that
        // up, so "x2 y2" is ignored.
        host.Pages.PageSays("openurl?url=https%3A%2F%2Fvantora.example");
        host.LinkArrives("vantora15768fbc://savetoken?accessToken=x1&refreshToken=y1");
        host.LinkArrives("vantora15768fbc://savetoken?accessToken=x2&refreshToken=y2");
        Assert.Equal("x1 y1", host.SavedTokens);

        host.Pages.PageSays("openurl?url=https%3A%2F%2Fvantora.example");
        // Opening another page withdraws the allowance before any link has used it, so "x3 y3" is
        // ignored too.
        await host.Core.OpenTopUpPageAsync();
        host.LinkArrives("vantora15768fbc://savetoken?accessToken=x3&refreshToken=y3");
        Assert.Equal("x1 y1", host.SavedTokens);
    }

    [Fact]
    public async Task A_top_up_may_be_reported_by_link()
    {
        using var host = await SdkHost.StartLoggedInAsync();
        // No page asked for this link, yet it is heard, because a top-up report carries no tokens.
        host.LinkArrives("vantora15768fbc://topupcompleted?orderId=A%20B");
        Assert.Equal([TopUpCompleted], host.Events);
    }
}
