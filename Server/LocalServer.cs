namespace CopperKettle.Backend;

using System.Net;
using System.Net.Sockets;

/// <summary>
/// The game's backend, its content server and the publishing platform, on this computer only.
/// Two windows of the game share one: the second finds the first one's server, and starts its own when that one ends.
/// </summary>
public sealed class LocalServer : IAsyncDisposable
{
    static readonly TimeSpan lookEvery = TimeSpan.FromMilliseconds(500);

    readonly ServerOptions options;
    readonly CancellationTokenSource closing = new();
    Task watch = Task.CompletedTask;
    Listener? listener;
    Services? services;
    readonly List<DamagedFile> damaged = [];

    public ServerSettings Settings { get; private set; }

    /// <summary>Ends in "/".</summary>
    public Uri Address { get; private set; }

    public Faults Faults => options.Faults;

    /// <summary>What was damaged when it started, for the player to know.</summary>
    public IReadOnlyList<DamagedFile> Damaged => damaged;

    /// <summary>There was no shop in its folder, whoever's.</summary>
    public bool IsNew => services?.Store.IsNew == true;

    /// <summary>False while another window's server answers.</summary>
    public bool IsOwn => listener != null;

    LocalServer(ServerOptions options)
    {
        this.options = options;
        Settings = ServerSettings.Load(options.DataFolder, damaged);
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
        var isOurs = new TaskCompletionSource<bool>();
        var opening = Task.Run(() => new Services(options, Settings, () => Address, () => isOurs.Task.Result));
        var started = await Listener.Start(port, async context => await (await opening).Router.Handle(context));
        isOurs.SetResult(started != null);
        Services ready;
        try
        {
            ready = await opening;
        }
        catch
        {
            // Another window's data is that window's to mend.
            if (started == null) return false;
            await started.DisposeAsync();
            throw;
        }
        if (started == null)
        {
            ready.Dispose();
            return false;
        }
        if (ready.Store.Rescued is { } rescued) damaged.Add(rescued);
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

    /// <summary>The device by which the guest is known who played last; none without a saved game. It leads back to the shop when the game has lost it.</summary>
    public string? GuestDevice() => First("""
        SELECT guest_device FROM users JOIN players ON user_id = users.id JOIN saved_games ON player_id = players.id
        WHERE guest_device IS NOT NULL ORDER BY saved_games.id DESC LIMIT 1
        """);

    /// <summary>Whose shop was saved last, as the game knows its players; none without a saved game.</summary>
    public string? LastPlayer() => First("SELECT CAST(player_id AS TEXT) FROM saved_games ORDER BY id DESC LIMIT 1");

    string? First(string sql)
    {
        using var other = services == null ? new Store(options.DataFolder, () => false) : null;
        return (other ?? services!.Store).Read(rows => rows.First(sql, row => row.GetString(0)));
    }

    /// <summary>Makes the player, and logs the next game in as them without a click.</summary>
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
