namespace CopperKettle.Backend;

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
            var isOurs = await new Proof(Settings).IsOurs(Address.Port);
            if (isOurs == true)
            {
                watch = Watch();
                return;
            }
            if (isOurs == false) break;
            await Task.Delay(lookEvery);
        }
        await Move();
    }

    /// <summary>A stranger has our port. From now on we have another one.</summary>
    async Task Move()
    {
        // Windows that were opened at the same moment all want to move. The first one does, and the others use its server.
        using var turn = await Turn();
        var moved = ServerSettings.Load(options.DataFolder);
        if (moved.Port != Address.Port && await new Proof(moved).IsOurs(moved.Port) == true)
        {
            (Settings, Address) = (moved, At(moved.Port));
            watch = Watch();
            return;
        }
        if (!await Listen(0)) return;
        Settings = Settings with { Port = Address.Port };
        Settings.Save(options.DataFolder);
    }

    /// <summary>A file that one program at a time can hold. None when it can't be had in reasonable time.</summary>
    async Task<FileStream?> Turn()
    {
        for (var tries = 0; tries < 200; tries++)
            try
            {
                return PrivateFile.Open(Path.Combine(options.DataFolder, "server.turn"), FileMode.OpenOrCreate, FileShare.None);
            }
            catch (IOException)
            {
                await Task.Delay(50);
            }
        return null;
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
        (Address, services, listener) = (At(started.Port), ready, started);
        services.ReadContent();
        return true;
    }

    /// <summary>The other window's server may end at any time, and its port go to anybody.</summary>
    async Task Watch()
    {
        for (var strange = 0; !closing.IsCancellationRequested && !IsOwn;)
        {
            try
            {
                var isOurs = await new Proof(Settings).IsOurs(Address.Port);
                if (isOurs == null && await Listen(Address.Port)) return;
                // One that is only busy, or just closing, may have its time.
                strange = isOurs == true ? 0 : strange + 1;
                if (strange >= 4)
                {
                    await Move();
                    return;
                }
            }
            catch (Exception error)
            {
                ServerLog.Warning($"The server could not take over yet: {error.Message}");
            }
            await Task.Delay(lookEvery, closing.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    /// <summary>
    /// Where a request can go now: to this server, or to the other window's, which has to prove each time that it is still there.
    /// While neither answers, it waits.
    /// </summary>
    public async Task<Uri> Reach(CancellationToken cancel = default)
    {
        while (!IsOwn && !closing.IsCancellationRequested && await new Proof(Settings).IsOurs(Address.Port) != true) await Task.Delay(50, cancel);
        return Address;
    }

    /// <summary>
    /// The device if a guest with a saved game is known by it, else that of the guest who played last; none without a saved game. It leads
    /// back to the shop when the game has lost it.
    /// </summary>
    public string? GuestDevice(string device) => First("""
        SELECT guest_device FROM users JOIN players ON user_id = users.id JOIN saved_games ON player_id = players.id
        WHERE guest_device IS NOT NULL ORDER BY guest_device = $1 DESC, saved_games.id DESC LIMIT 1
        """, device);

    /// <summary>Whose shop was saved last, as the game knows its players; none without a saved game.</summary>
    public string? LastPlayer() => First("SELECT CAST(player_id AS TEXT) FROM saved_games ORDER BY id DESC LIMIT 1");

    string? First(string sql, params object?[] values)
    {
        using var other = services == null ? new Store(options.DataFolder, () => false) : null;
        return (other ?? services!.Store).Read(rows => rows.First(sql, row => row.GetString(0), values));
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
