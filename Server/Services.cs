namespace CopperKettle.Backend;

/// <summary>Everything that answers, put together.</summary>
sealed class Services : IDisposable
{
    readonly ContentLibrary content;

    public Store Store { get; }
    public Profiles Profiles { get; }
    public Router Router { get; }

    public Services(ServerOptions options, ServerSettings settings, Func<Uri> address, Func<bool> isOurs)
    {
        var (clock, faults) = (options.Clock, options.Faults);
        var store = Store = new Store(options.DataFolder, isOurs);
        Router = new Router(faults);

        var cipher = new Cipher(settings.CipherKey);
        var tokens = new Tokens(settings.SigningKey, clock);
        content = new ContentLibrary(options.ContentFolder, clock, store);
        Router.Folder("/StreamingAssets/", new ContentServer(content, options.ContentFolder, options.ApplicationVersion).Get);

        var sessions = new Sessions(store, cipher, tokens, clock);
        Router.Post("/api/vantora/login", sessions.Login);
        Profiles = new Profiles(store, cipher, sessions, faults, clock);
        Router.Get("/api/vantora/profile", Profiles.Load);
        Router.Post("/api/vantora/profile", Profiles.Save);
        var purchases = new Purchases(store, cipher, sessions, tokens, content, faults, clock);
        Router.Post("/api/vantora/purchase", purchases.Buy);
        Router.Get("/api/vantora/player-purchases", purchases.List);
        Router.Post("/api/vantora/player-purchases", purchases.Claim);
        var boards = new Leaderboards(store, cipher, sessions, new Rivals(content, clock));
        Router.Post("/api/leaderboard/update-score", boards.Update);
        Router.Get("/api/leaderboard/get-player-group", boards.Group);
        Router.Post("/api/debug/error-log", new ErrorReports(options.DataFolder, clock).Add);

        var accounts = new Accounts(store, clock);
        var platform = new PlatformApi(accounts, tokens, address);
        Router.Get("/conf/v2/config", platform.Configuration);
        Router.Get("/api/v2/checkLoginUrl", platform.CheckLoginUrl);
        Router.Post("/api/v2/token/access", platform.Renew);
        Router.Get("/api/v2/user", platform.UserInfo);
        Router.Get("/api/v2/user/games/status/376", platform.GameStatus);
        Router.Post("/api/v2/account/game/bind", platform.Bind);
        Router.Post("/api/trace/request", new Telemetry(options.DataFolder, settings.TelemetryKey).Add);
        Router.Get("/", Pages.Address);
        Router.Get("/payment", Pages.Address);
        Router.Get("/update", UpdatePage.Get);
        Router.Post("/page/act", new Pages(accounts, tokens, faults).Act);

        Router.Get(Proof.Path, new Proof(settings).Answer);
    }

    /// <summary>Ahead of the first game that asks for it.</summary>
    public void ReadContent() => Task.Run(() => content.Current.Bundle);

    public void Dispose() => Store.Dispose();
}
