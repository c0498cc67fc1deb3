namespace Vantora.Tests.Core;

using static Vantora.Core.SdkCoreEventKind;

public class AccountBindingTests
{
    [Fact]
    public async Task A_guest_registers_on_the_page_and_keeps_playing()
    {
        using var host = await SdkHost.StartLoggedInAsync();
        Assert.Equal(ErrorCode.Game_Account_ID_Required, (await host.Core.BindAccountAsync()).ErrorCode);
        Assert.False(host.Pages.IsOpen);

        SetGameAccount(host, @"a'b\c");
        var binding = host.Core.BindAccountAsync();
        Assert.Contains(@",'a\'b\\c' ,", host.Pages.EmbedScript);
        host.Platform.User = """{"userId":"u1","coins":66,"guest":false}""";
        host.Platform.Binding = """{"isBound":true,"gameAccount":"player-7"}""";
        host.Pages.PageSays("bindgame?accessToken=a2&refreshToken=r2");

        var player = await binding;
        Assert.Equal(("u1", false, "player-7"), (player.Value.UserId, player.Value.Guest, player.Value.GameAccountId));
        Assert.Equal([WebViewClosed, GuestBindGameAccountCompleted], host.Events);
        Assert.Equal("a2 r2", host.SavedTokens);
    }

    [Fact]
    public async Task Closing_the_page_is_a_cancelled_binding()
    {
        using var host = await SdkHost.StartLoggedInAsync();
        SetGameAccount(host, "player-7");
        var binding = host.Core.BindAccountAsync();
        host.Pages.PlayerCloses();
        Assert.Equal(ErrorCode.Unknown, (await binding).ErrorCode);
        Assert.Equal([GuestBindGameAccountCanceled, WebViewClosed], host.Events);
    }

    [Fact]
    public async Task A_page_that_cannot_open_fails_the_binding()
    {
        using var host = await SdkHost.StartLoggedInAsync();
        SetGameAccount(host, "player-7");
        host.Pages.Trouble = new TimeoutException();
        await Assert.ThrowsAsync<TimeoutException>(host.Core.BindAccountAsync);
    }

    [Theory]
    [InlineData("", null, ErrorCode.Unknown, "player-7")]
    [InlineData("player-3", null, ErrorCode.Account_Already_Bound, null)]
    [InlineData("", """{"status":"FAILED","errorCode":3102,"message":"taken"}""", ErrorCode.Account_Already_Bound, null)]
    [InlineData("", "", ErrorCode.Account_Bind_Failed, null)]
    public async Task A_member_is_linked_with_one_call(string linked, string? refusal, ErrorCode code, string? account)
    {
        using var host = await SdkHost.StartLoggedInAsync();
        host.Platform.User = """{"userId":"u1","coins":66,"guest":false}""";
        host.Platform.Binding = $$"""{"isBound":{{(linked != "" ? "true" : "false")}},"gameAccount":"{{linked}}"}""";
        if (refusal is not null) host.Platform.Answers["/api/v2/account/game/bind"] = FakePlatform.Refused("409", refusal);
        SetGameAccount(host, "player-7");

        var player = await host.Core.BindAccountAsync();

        Assert.Equal((code, account), (player.ErrorCode, player.Value.GameAccountId));
        Assert.False(host.Pages.IsOpen);
        var sent = host.Platform.Sent.SingleOrDefault(request => request.Url!.EndsWith("/bind"));
        Assert.Equal(linked == "" ? """{"gameId":"376","gameAccount":"player-7"}""" : null, sent?.Body);
    }

    private static void SetGameAccount(SdkHost host, string id)
    {
        var inputs = host.Core.GetInputs();
        inputs.GameAccountId = id;
        host.Core.SynchronizeInputs(inputs);
    }
}
