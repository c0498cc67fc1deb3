namespace CopperKettle.Backend.Tests;

using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

public class SharingTests
{
    [Fact]
    public async Task A_second_window_uses_the_first_one_s_server_and_starts_its_own_when_that_ends()
    {
        await using var house = new House();
        await house.Server.DisposeAsync();
        (house.Server.Settings with { Port = house.Address.Port }).Save(house.Data);
        await using var first = house.Open(port: null);
        await using var second = house.Open(port: null);
        Assert.Equal((true, false), (first.IsOwn, second.IsOwn));
        Assert.Equal(first.Address, second.Address);
        var game = await house.Guest();
        await game.Load();

        await first.DisposeAsync();
        for (var tries = 0; !second.IsOwn && tries < 100; tries++) await Task.Delay(50);
        Assert.Equal(HttpStatusCode.OK, (await game.Save(1)).Status);
    }

    [Fact]
    public async Task A_second_window_tells_a_stranger_on_the_first_one_s_port_nothing_and_opens_its_own()
    {
        await using var house = new House();
        await house.Server.DisposeAsync();
        (house.Server.Settings with { Port = house.Address.Port }).Save(house.Data);
        var first = house.Open(port: null);
        await using var second = house.Open(port: null);
        Assert.Equal(first.Address, await second.Reach());

        await first.DisposeAsync();
        using var stranger = new TcpListener(IPAddress.Loopback, first.Address.Port);
        stranger.Start();
        var asking = second.Reach();
        var heard = new List<string>();
        while (!asking.IsCompleted)
        {
            var caller = stranger.AcceptTcpClientAsync();
            if (await Task.WhenAny(caller, asking) == asking) break;
            var buffer = new byte[4096];
            heard.Add(System.Text.Encoding.ASCII.GetString(buffer, 0, await (await caller).GetStream().ReadAsync(buffer)));
            await (await caller).GetStream().WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 2\r\nConnection: close\r\n\r\nhi"u8.ToArray());
        }
        Assert.NotEqual(first.Address, await asking);
        Assert.True(second.IsOwn);
        Assert.All(heard, request => Assert.StartsWith("GET /server/proof", request));
        house.Address = second.Address;
        Assert.Equal(HttpStatusCode.OK, (await (await house.Guest()).Save(1)).Status);
    }

    [Fact]
    public async Task A_stranger_on_the_port_gets_nothing_and_the_server_moves_for_good()
    {
        await using var house = new House();
        using var stranger = new TcpListener(IPAddress.Loopback, 0);
        stranger.Start();
        var taken = ((IPEndPoint)stranger.LocalEndpoint).Port;
        (house.Server.Settings with { Port = taken }).Save(house.Data);
        await house.Server.DisposeAsync();

        var answering = Task.Run(async () =>
        {
            using var client = await stranger.AcceptTcpClientAsync();
            await client.GetStream().WriteAsync("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi"u8.ToArray());
        });
        await using var moved = house.Open(port: null);
        await answering;
        Assert.True(moved.IsOwn);
        Assert.NotEqual(taken, moved.Address.Port);
        Assert.Equal(moved.Address.Port, ServerSettings.Load(house.Data).Port);
    }

    [Fact]
    public async Task Windows_that_open_at_once_beside_a_stranger_agree_on_one_server()
    {
        await using var house = new House();
        await house.Server.DisposeAsync();
        using var stranger = new TcpListener(IPAddress.Loopback, 0);
        stranger.Start();
        (house.Server.Settings with { Port = ((IPEndPoint)stranger.LocalEndpoint).Port }).Save(house.Data);
        var windows = await Task.WhenAll(Enumerable.Range(0, 4).Select(_ => Task.Run(() => house.Open(port: null))));
        Assert.Single(windows, window => window.IsOwn);
        Assert.Single(windows.Select(window => window.Address).Distinct());
        foreach (var window in windows) await window.DisposeAsync();
    }

    [Fact]
    public async Task A_program_that_says_nothing_holds_nobody_up()
    {
        await using var house = new House();
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        (house.Server.Settings with { Port = ((IPEndPoint)silent.LocalEndpoint).Port }).Save(house.Data);
        await house.Server.DisposeAsync();
        var watch = Stopwatch.StartNew();
        await using var moved = house.Open(port: null);
        Assert.True(moved.IsOwn);
        Assert.InRange(watch.Elapsed, TimeSpan.Zero, TimeSpan.FromSeconds(8));
    }

    [Fact]
    public async Task Settings_that_an_editor_has_saved_are_as_good_as_before()
    {
        await using var house = new House();
        var path = Path.Combine(house.Data, "server.json");
        File.WriteAllText(path, File.ReadAllText(path), System.Text.Encoding.UTF8);
        Assert.Equal(house.Server.Settings, ServerSettings.Load(house.Data));
    }

    [Theory]
    [InlineData("server.json")]
    [InlineData("server.db")]
    public async Task A_damaged_file_is_kept_aside_and_the_game_goes_on(string file)
    {
        await using var house = new House();
        await house.Server.DisposeAsync();
        var path = Path.Combine(house.Data, file);
        File.WriteAllText(path, "{ this was something else once, and much longer than a header of any kind would ever be }");
        await house.Restart();
        await (await house.Guest()).Load();
        Assert.StartsWith("{ this was", File.ReadAllText(Assert.Single(Directory.GetFiles(house.Data, file + ".damaged-*"))));
        if (OperatingSystem.IsWindows()) return;
        foreach (var kept in Directory.GetFiles(house.Data, "server.*").Where(kept => !kept.Contains("damaged")))
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(kept));
    }

    [Fact]
    public async Task Alone_it_ends_cleanly_when_asked_to()
    {
        // Programs without a window can't be asked there.
        if (OperatingSystem.IsWindows()) return;
        await using var house = new House();
        using var server = await ServerProcess.Run(house);
        Assert.Equal(0, await server.End());
    }
}
