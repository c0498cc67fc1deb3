namespace CopperKettle.Backend;

using System.Net;
using System.Net.Sockets;

/// The game's backend, its content server and the publishing platform, on this computer only.
/// Two windows of the game share one: the second finds the first one's server, and starts its own when that one ends.
public sealed class LocalServer : IAsyncDisposable
{
    static readonly TimeSpan lookEvery = TimeSpan.FromMilliseconds(500);

    readonly ServerOptions options;
    readonly CancellationTokenSource closing = new();
    Task watch = Task.CompletedTask;
    Listener? listener;
    Services? services;

    public ServerSettings Settings { get; private set; }

    /// Ends in "/".
    public Uri Address { get; private set; }

    public Faults Faults => options.Faults;

    /// False while another window's server answers.
    public bool IsOwn => listener != null;

    LocalServer(ServerOptions options)
    {
        this.options = options;
        Settings = ServerSettings.Load(options.DataFolder);
        Address = At(options.Port ?? Settings.Port);
    }

    public static LocalServer Start(ServerOptions options)
    {
        var server = new LocalServer(options);
        // Callers may stand on a thread that has to keep turning.
        Task.Run(server.Open).GetAwaiter().GetResult();
        return server;
    }

    async Task Open()
    {
        for (var tries = 0; tries < 10; tries++)
        {
            if (await Listen(Address.Port)) return;
            if (options.Port != null) throw new IOException($"Port {options.Port} is taken.");
            var isOurs = await new Proof(Settings).IsOurs(Settings.Port);
            if (isOurs == true)
            {
                watch = Watch();
                return;
            }
            if (isOurs == false) break;
            await Task.Delay(lookEvery);
        }
        // A stranger has our port. From now on we have another one.
        await Listen(0);
        Settings = Settings with { Port = Address.Port };
        Settings.Save(options.DataFolder);
    }

    async Task<bool> Listen(int port)
    {
        // The database opens while the web server starts.
        var opening = Task.Run(() => new Services(options, Settings, () => Address));
        var started = await Listener.Start(port, async context => await (await opening).Router.Handle(context));
        Services ready;
        try
        {
            ready = await opening;
        }
        catch when (started != null)
        {
            await started.DisposeAsync();
            throw;
        }
        if (started == null)
        {
            ready.Dispose();
            return false;
        }
        (listener, services, Address) = (started, ready, At(started.Port));
        services.ReadContent();
        return true;
    }

    async Task Watch()
    {
        while (!closing.IsCancellationRequested)
        {
            try
            {
                if (!await IsTaken(Settings.Port) && await Listen(Settings.Port)) return;
            }
            catch (Exception error)
            {
                ServerLog.Warning($"The server could not take over yet: {error.Message}");
            }
            await Task.Delay(lookEvery, closing.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    static async Task<bool> IsTaken(int port)
    {
        using var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        try
        {
            await socket.ConnectAsync(IPAddress.Loopback, port);
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    /// Makes the player, and logs the next game in as them without a click.
    public void LetIn(PreparedPlayer player)
    {
        if (services == null) throw new InvalidOperationException("Another window's server answers.");
        Faults.Visitor = player.Store(services.Store, services.Profiles);
    }

    static Uri At(int port) => new($"http://127.0.0.1:{port}/");

    public async ValueTask DisposeAsync()
    {
        if (closing.IsCancellationRequested) return;
        await closing.CancelAsync();
        await watch;
        if (listener == null) return;
        await listener.DisposeAsync();
        services!.Dispose();
    }
}
