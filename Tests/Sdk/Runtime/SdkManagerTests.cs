/*
 * Takes the manager through its life: a start that fails or is cancelled, settings made before it,
 * and its end with work still open. Refusals come back as results with an error code or message,
 * so the tests read those instead of catching exceptions. SdkManager.Instance is shared, and
 * PlatformGame keeps the one it found at its start even after that has been disposed. Two smaller
 * checks read the state from a page's script and try the manager of a build without the SDK.
 */
namespace Vantora.Tests.Runtime;

using Vantora.Core;
using Vantora.Pages;

public sealed class SdkManagerTests
{
    [Fact]
    public void A_start_can_fail_and_be_tried_again()
    {
        // The flag is set after the constructor has started the program. That is early enough,
        // because the sender looks at it with each request.
        using var game = new PlatformGame { IsPlatformAway = true };
        Assert.Equal(ErrorCode.Init_InvalidConfig, game.Initialize().ErrorCode);
        Assert.Equal(ErrorCode.Init_Required, game.Engine.Finish(game.Sdk.LoginAsync()).ErrorCode);
        Assert.False(((SdkManager)game.Sdk).TryReadAnalyticsSystemInfoSnapshotForAutomation(out _));

        game.IsPlatformAway = false;
        var starting = game.Sdk.InitializeAsync(new SdkOptions { GameId = 376, EndpointSettings = EndpointSettings.At(game.Server.Address.ToString()) });
        // The first start is still open, so a second is turned away. Once the first is done, the
        // same call succeeds.
        Assert.Equal(ErrorCode.Init_InProgress, game.Initialize().ErrorCode);
        Assert.True(game.Engine.Finish(starting).IsSuccess);
        Assert.True(game.Initialize().IsSuccess);
        Assert.True(game.Sdk is { IsInitialized: true, IsAuthenticated: false });
        Assert.True(((SdkManager)game.Sdk).TryReadAnalyticsSystemInfoSnapshotForAutomation(out var device));
        Assert.Equal("com.copperkettle.shop", device.PackageName);
    }

    [Fact]
    public void What_the_game_says_early_counts_from_the_start()
    {
        using var game = new PlatformGame(hasMember: true);
        Assert.Equal((-1, Language.none), (game.Sdk.GameId, game.Sdk.Language));
        (game.Sdk.GameId, game.Sdk.Language) = (376, Language.de);
        game.Sdk.SetGameAccountId("70001");
        // The later id replaces the earlier one: binding 70002 below is refused as already bound.
        game.Sdk.SetGameAccountId("70002");

        // These options name neither game nor language, and the values set before have to survive
        // that.
        var start = game.Sdk.InitializeAsync(new SdkOptions { EndpointSettings = EndpointSettings.At(game.Server.Address.ToString()) });
        Assert.True(game.Engine.Finish(start).IsSuccess);
        Assert.Equal((376, Language.de), (game.Sdk.GameId, game.Sdk.Language));
        Assert.Equal("Account_Already_Bound", game.Engine.Finish(game.Sdk.BindAccountAsync("70002")).Message);
        _ = game.Sdk.LoginAsync();
        Assert.Contains(game.UntilPage("log-in").Object.All<Hollix.Label>(), label => label.Text == "Als Gast spielen");
    }

    [Fact]
    public void An_ended_manager_says_no_and_the_next_look_makes_a_new_one()
    {
        using var game = new PlatformGame();
        game.LetIn();
        ((SdkManager)game.Sdk).Dispose();
        Assert.Equal("Initialize canceled.", game.Initialize().Message);
        // The game still holds the disposed manager, which has also forgotten its player.
        Assert.False(game.Sdk.IsAuthenticated);

        var next = SdkManager.Instance;
        // Only a disposed manager is replaced; after that the same new one is returned again.
        Assert.NotSame(game.Sdk, next);
        Assert.Same(next, SdkManager.Instance);

        var starting = next.InitializeAsync(new SdkOptions { GameId = 376, EndpointSettings = EndpointSettings.At(game.Server.Address.ToString()) });
        ((SdkManager)next).Dispose();
        // Disposing in the middle of a start completes the waiting task with a result, so its
        // caller isn't left hanging.
        Assert.Equal("Initialize canceled.", game.Engine.Finish(starting).Message);
    }

    [Fact]
    public void A_login_that_waits_for_its_page_is_cancelled_when_the_manager_ends()
    {
        using var game = new PlatformGame(hasMember: true);
        game.Initialize();
        var login = game.Sdk.LoginAsync();
        game.UntilPage("log-in");
        ((SdkManager)game.Sdk).Dispose();
        // The manager's end counts as a cancelled login and takes the open page with it.
        Assert.Equal(ErrorCode.Login_Cancel, game.Engine.Finish(login).ErrorCode);
        Assert.Null(game.Page);
    }

    /// <summary>
    /// The game account is the third argument, with its escapes resolved: a\'b\\c is read as a'b\c.
    /// A comma inside the quotes doesn't split it. Another function, or setState with too few
    /// arguments, gives null.
    /// </summary>
    [Theory]
    [InlineData("gameSDK.setState('376','v' ,'a\\'b\\\\c' ,'dev-1' ,'en' , '' , '', 'False', '');", "a'b\\c")]
    [InlineData("gameSDK.setState('376','v' ,'x\\n\\u2028,y' ,'dev-1' ,'en' , '' , '', 'False', '');", "x\n\u2028,y")]
    [InlineData("alert('1','2','3','4','5','6','7','8')", null)]
    [InlineData("gameSDK.setState('376');", null)]
    public void A_page_reads_who_plays(string script, string? gameAccount) => Assert.Equal(gameAccount, PageState.Read(script)?.gameAccountId);

    [Fact]
    public async Task A_build_without_the_sdk_keeps_settings_and_refuses_the_rest()
    {
        // Settings are simply kept, while a login is answered with an error and not with an
        // exception.
        ISdkManager sdk = new DisabledSdkManager { GameId = 376, Language = Language.ja };
        Assert.Equal((376, Language.ja, false), (sdk.GameId, sdk.Language, sdk.IsInitialized));
        var login = await sdk.LoginAsync();
        Assert.Equal((ErrorCode.Sdk_Disabled, "Vantora SDK is disabled."), (login.ErrorCode, login.Message));
    }
}
