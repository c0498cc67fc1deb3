namespace CopperKettle.Backend;

using System.Net;
using Microsoft.Extensions.DependencyInjection.Extensions;

/// The game's backend, its content server and the publishing platform, on this computer only.
public sealed class LocalServer : IAsyncDisposable
{
    readonly WebApplication web;
    readonly Store store;

    public ServerSettings Settings { get; }
    public Faults Faults { get; }

    /// Ends in "/".
    public Uri Address { get; }

    LocalServer(ServerOptions options)
    {
        Settings = ServerSettings.Load(options.DataFolder);
        Faults = options.Faults;
        store = new Store(options.DataFolder);
        var router = new Router(Faults);
        AddRoutes(router, options);
        web = Listen(options.Port ?? Settings.Port, router.Handle);
        Address = new Uri(web.Urls.First() + "/");
    }

    public static LocalServer Start(ServerOptions options) => new(options);

    void AddRoutes(Router router, ServerOptions options)
    {
        var cipher = new Cipher(Settings.CipherKey);
        var tokens = new Tokens(Settings.SigningKey, options.Clock);
        var sessions = new Sessions(store, cipher, tokens, options.Clock);
        var profiles = new Profiles(store, cipher, sessions, options.Clock);
        router.Post("/api/vantora/login", sessions.Login);
        router.Get("/api/vantora/profile", profiles.Load);
        router.Post("/api/vantora/profile", profiles.Save);

        var pages = new Pages(new Accounts(store), tokens);
        router.Post("/page/act", pages.Act);
    }

    static WebApplication Listen(int port, RequestDelegate handle)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Listen(IPAddress.Loopback, port);
        });
        // The program around us decides what an interrupt means.
        builder.Services.Replace(ServiceDescriptor.Singleton<IHostLifetime, NoLifetime>());
        var web = builder.Build();
        web.Run(handle);
        Task.Run(() => web.StartAsync()).GetAwaiter().GetResult();
        return web;
    }

    public async ValueTask DisposeAsync()
    {
        await web.DisposeAsync();
        store.Dispose();
    }

    sealed class NoLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellation) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellation) => Task.CompletedTask;
    }
}
