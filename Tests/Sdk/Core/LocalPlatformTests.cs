/*
 * Runs the core against a live local server, with real files and real HTTP, through whole player
 * stories. Each test gets a fresh folder and server. Within a test, every Game is one run of the
 * program, and disposing it and starting another on the same folder plays a restart. A login or
 * binding that needs a page is started without awaiting it, then LocalPages presses the buttons,
 * and only then is the result awaited.
 */
namespace Vantora.Tests.Core;

using CopperKettle.Backend;
using Vantora.Core;

/// <summary>The real core, store and files against the server that players have on their computer.</summary>
public sealed class LocalPlatformTests : IAsyncLifetime
{
    private readonly string _folder = Directory.CreateTempSubdirectory("sdk-platform-").FullName;
    private readonly HttpClient _web = new();
    private LocalServer _server = null!;

    public Task InitializeAsync()
    {
        // The port is not fixed here: games learn where the server is from its Address.
        _server = LocalServer.Start(new ServerOptions { DataFolder = Path.Combine(_folder, "server"), ContentFolder = _folder, Port = 0 });
        return Task.CompletedTask;
    }

    public async Task DisposeAsync()
    {
        // The server goes first because its data lies inside the folder that is deleted last.
        await _server.DisposeAsync();
        _web.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public async Task A_guest_plays_comes_back_registers_and_gets_coins()
    {
        string? guestId;
        using (var game = await StartGameAsync())
        {
            // No button is pressed in this run, so opening the page is enough to make a new player
            // a guest.
            var guest = (await game.Core.LoginAndRefreshUserAsync()).Value;
            Assert.True(guest is { Guest: true, Coins: 0, IsGameAccountLinked: false });
            guestId = guest.UserId;
        }

        // The next day: no page, the platform hands out new tokens.
        using (var game = await StartGameAsync())
        {
            Assert.Equal(guestId, (await game.Core.LoginAndRefreshUserAsync()).Value.UserId);
            // Shown is filled by the first page reply, so an empty name means that this login
            // opened no page.
            Assert.Equal("", game.Pages.Shown);

            var inputs = game.Core.GetInputs();
            var shop = await _server.OpenShopAsync(game.Core.GetAccessTokenForUser().result!);
            // The shop's id must be in the core's inputs before the binding starts, and a changed
            // snapshot counts only once it is handed back.
            inputs.GameAccountId = shop;
            game.Core.SynchronizeInputs(inputs);
            // Not awaited yet: it cannot finish until the page's "bind" button is pressed below.
            var binding = game.Core.BindAccountAsync();
            await game.Pages.UntilShownAsync("guest");
            await game.Pages.PressAsync("bind", "Golden Ladle", "sesame seeds");
            var member = await binding;
            Assert.True(member.IsSuccess, member.Message);
            // Registering keeps the user id and ends the guest state, so the player goes on with
            // the same account, now linked to the shop.
            Assert.Equal((guestId, false, shop), (member.Value.UserId, member.Value.Guest, member.Value.GameAccountId));

            var boughtCoins = new TaskCompletionSource();
            // Subscribed before the page opens, so the event cannot be missed. SetResult throws on
            // a second call, so one purchase must raise TopUpCompleted once.
            game.Core.EventRaised += e =>
            {
                if (e.Kind == SdkCoreEventKind.TopUpCompleted) boughtCoins.SetResult();
            };
            await game.Core.OpenTopUpPageAsync();
            Assert.Equal("top-up", game.Pages.Shown);
            await game.Pages.PressAsync("buy:330");
            await boughtCoins.Task;
            // The guest began with 0 coins, so buying 330 leaves exactly 330.
            Assert.Equal(330, (await game.Core.RefreshUserInfoAsync()).Value.Coins);

            await game.Core.LogoutAsync();
            Assert.Equal(ErrorCode.Login_Required, game.Core.GetAccessTokenForUser().errorCode);
        }
    }

    [Fact]
    public async Task A_platform_in_trouble_costs_a_guest_nothing()
    {
        _server.LetIn(new PreparedPlayer { Name = "Bea" });
        _server.Faults.Clear();
        using (var game = await StartGameAsync())
        {
            var login = game.Core.LoginAsync();
            await game.Pages.PressAsync("guest");
            Assert.True((await login).isSuccess);
        }

        using (var game = await StartGameAsync())
        {
            // This run starts with the first run's saved session, but its renewal now fails with
            // 503, so the login falls back to the page.
            _server.Faults.Fail("/api/v2/token/access", 503);
            var login = game.Core.LoginAsync();
            await game.Pages.UntilShownAsync("log-in");
            await game.Pages.PressAsync("close");
            Assert.Equal(ErrorCode.Login_Cancel, (await login).errorCode);

            _server.Faults.Clear();
            // Nobody presses a button here, so success can only come from the saved session, which
            // survived both the 503 and the cancelled login.
            Assert.True((await game.Core.LoginAsync()).isSuccess);
        }
    }

    private async Task<Game> StartGameAsync()
    {
        // Later runs in a test pass the same folder, which is how they find the session of the run
        // before.
        var game = new Game(_folder, _server.Address.ToString(), _web);
        var start = await game.Core.InitializeAsync();
        Assert.True(start.isSuccess, start.errorMessage?.ToString());
        return game;
    }

    /// <summary>One run of the program: everything but the data folder is new.</summary>
    private sealed class Game : IRuntimeInfoProvider, IDisposable
    {
        public Game(string folder, string platform, HttpClient web)
        {
            // Set before the core is built, because the core receives this object as its runtime
            // info. The "game" folder keeps its files apart from the server's.
            PersistentDataPath = Path.Combine(folder, "game");
            Pages = new LocalPages(web);
            Core = new SdkCore(new SdkCoreOptions
            {
                SdkName = "VANTORA SDK",
                InitialInputs = new SdkCoreInputSnapshot { GameId = 376, Language = Language.en },
                EndpointSettings = EndpointSettings.At(platform),
                RuntimeInfoProvider = this,
                NetworkRequestBridge = new HttpTransport(web),
                WebViewBridge = Pages,
            });
        }

        public SdkCore Core { get; }
        public LocalPages Pages { get; }
        public bool IsEditor => false;
        public bool IsWebGl => false;
        public bool SupportsAccelerometer => false;
        public string Platform => "Linux";
        public string PersistentDataPath { get; }
        public string ApplicationIdentifier => "com.copperkettle.shop";
        public string DeviceId => "device-1";

        /// <summary>
        /// Ends the core only. The HttpClient belongs to the test class and serves the next run
        /// too.
        /// </summary>
        public void Dispose() => Core.Dispose();
    }
}
