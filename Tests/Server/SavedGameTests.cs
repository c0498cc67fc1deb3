namespace CopperKettle.Backend.Tests;

using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

public class SavedGameTests
{
    [Theory]
    [InlineData("""{"a":1}""", "VbfDqnIdTkxsW5RTz7+wdw==")]
    [InlineData("0123456789abcdef", "0qcNU9GEk8Vg5aHVBdLiPD/nKGq95fA5Q9V3cCAlliY=")]
    [InlineData("file not found", "nAZj7444lDcyqIz0YZvZxw==")]
    public void Both_sides_write_the_same_cipher(string plain, string sealedText)
    {
        var cipher = new Cipher("000102030405060708090a0b0c0d0e0f1011121314151617");
        Assert.Equal(sealedText, cipher.Encrypt(plain));
        Assert.Equal(plain, cipher.Decrypt(sealedText));
    }

    [Fact]
    public async Task A_new_player_starts_without_a_profile_and_finds_it_again_after_a_restart()
    {
        await using var house = new House();
        var game = await house.Guest();
        var first = await game.Load();
        Assert.Equal("file not found", first.GetProperty("message").GetString());
        Assert.Equal(house.Clock.Now.ToUnixTimeMilliseconds().ToString(), first.GetProperty("serverTime").GetString());

        for (var gold = 1; gold <= 8; gold++) Assert.Equal(HttpStatusCode.OK, (await game.Save(gold)).Status);
        await house.Restart();
        var again = await house.Guest();
        Assert.Equal(game.Id, again.Id);
        Assert.Equal(8, (await again.Load()).GetProperty("userProfile").GetProperty("gold").GetInt32());
        using var store = new Store(house.Data);
        Assert.Equal(5, store.Read(rows => rows.Number("SELECT COUNT(*) FROM saved_games")));
    }

    [Fact]
    public async Task Only_the_game_that_read_the_profile_last_may_write_it()
    {
        await using var house = new House();
        var older = await house.Guest();
        await older.Load();
        await older.Save(1);

        var newer = await Game.LogIn(house, older.Access, "laptop");
        await newer.Load();
        Assert.Equal((HttpStatusCode.Conflict, "0006"), await older.Save(2));

        // Logging in again alone, as after a change of the account, brings no right to undo the newer game.
        await older.LogIn();
        Assert.Equal((HttpStatusCode.Conflict, "0006"), await older.Save(2));
        Assert.Equal(HttpStatusCode.OK, (await newer.Save(3)).Status);

        await older.Load();
        Assert.Equal(HttpStatusCode.OK, (await older.Save(4)).Status);
        Assert.Equal(HttpStatusCode.Conflict, (await newer.Save(5)).Status);
    }

    [Fact]
    public async Task A_save_that_is_held_up_on_its_way_does_not_undo_a_later_one()
    {
        await using var house = new House();
        var game = await house.Guest();
        await game.Load();
        using var line = new TcpClient();
        await line.ConnectAsync(house.Address.Host, house.Address.Port);
        var body = new Cipher(house.Server.Settings.CipherKey).Encrypt($$"""{"profile":{"gold":1},"playerId":"{{game.Id}}"}""");
        await using var slow = new StreamWriter(line.GetStream()) { AutoFlush = true };
        await slow.WriteAsync($"POST /api/vantora/profile HTTP/1.1\r\nHost: {house.Address.Authority}\r\nX-Auth-Token: {game.Token}\r\nContent-Length: {body.Length}\r\n\r\n{body[..20]}");
        await Task.Delay(50);
        Assert.Equal(HttpStatusCode.OK, (await game.Save(2)).Status);
        await slow.WriteAsync(body[20..]);
        Assert.Equal("HTTP/1.1 200 OK", await new StreamReader(line.GetStream()).ReadLineAsync());
        Assert.Equal(2, (await game.Load()).GetProperty("userProfile").GetProperty("gold").GetInt32());
    }

    [Fact]
    public async Task A_save_that_was_overtaken_does_not_undo_the_later_one()
    {
        await using var house = new House();
        var game = await house.Guest();
        await game.Load();
        await game.Save(7, count: 7);
        Assert.Equal((HttpStatusCode.OK, "OK"), await game.Save(6, count: 6));
        Assert.Equal(7, (await game.Load()).GetProperty("userProfile").GetProperty("gold").GetInt32());
        // Another run of the game counts from the beginning.
        var next = await Game.LogIn(house, game.Access);
        await next.Load();
        await next.Save(8, count: 1);
        Assert.Equal(8, (await next.Load()).GetProperty("userProfile").GetProperty("gold").GetInt32());
    }

    [Fact]
    public async Task A_clock_that_was_set_back_locks_nobody_out()
    {
        await using var house = new House();
        var game = await house.Guest();
        for (var start = 0; start < 25; start++)
        {
            house.Clock.Now -= TimeSpan.FromMinutes(1);
            game = await Game.LogIn(house, game.Access);
            await game.Load();
            Assert.Equal(HttpStatusCode.OK, (await game.Save(start)).Status);
        }
    }

    /// <summary>The computer's clock may be set while it plays. Its own goes on, and all its countdowns with it.</summary>
    [Fact]
    public async Task A_save_has_the_time_of_the_game_that_made_it()
    {
        await using var house = new House();
        var game = await house.Guest();
        await game.Load();
        await game.Save(1);
        Assert.Equal(house.Clock.Now.ToUnixTimeMilliseconds().ToString(), (await game.Load()).GetProperty("saveTime").GetString());
        await game.Post("api/vantora/profile", new { playerId = game.Id, profile = new { gold = 2 } }, ("X-Save-Count", "2"), ("X-Save-Time", "4102444800000"));
        Assert.Equal("4102444800000", (await game.Load()).GetProperty("saveTime").GetString());
    }

    [Fact]
    public async Task Logging_in_again_keeps_the_token_so_that_saves_on_their_way_arrive()
    {
        await using var house = new House();
        var game = await house.Guest();
        await game.Load();
        var token = game.Token;
        await game.LogIn();
        Assert.Equal(token, game.Token);
    }

    [Fact]
    public async Task Nobody_reads_or_writes_for_another_player()
    {
        await using var house = new House();
        var (mine, other) = (await house.Guest("one"), await house.Guest("two"));
        Assert.NotEqual(mine.Id, other.Id);
        Assert.Equal((HttpStatusCode.Unauthorized, "unauthorized"), await mine.Get($"api/vantora/profile?playerId={other.Id}"));
        Assert.Equal(HttpStatusCode.Unauthorized, (await mine.Post("api/vantora/profile", new { playerId = other.Id, profile = new { gold = 9 } })).Status);
        Assert.Equal(HttpStatusCode.Unauthorized, (await mine.Get($"api/vantora/player-purchases?id={other.Id}")).Status);
    }

    [Fact]
    public async Task A_full_disk_refuses_the_save_and_keeps_the_last_one()
    {
        await using var house = new House();
        using var store = new Store(house.Data);
        string Newest() => store.Read(rows => rows.First("SELECT name FROM users ORDER BY id DESC LIMIT 1", row => row.GetString(0)))!;
        long Add(string name) => store.Change(rows => rows.Run("INSERT INTO users (name) VALUES ($1)", name));
        Add("first");
        store.Read(rows => rows.Number("PRAGMA max_page_count = 1"));
        Assert.ThrowsAny<Exception>(() => Add(new string('x', 1 << 20)));
        Assert.Equal("first", Newest());
        store.Read(rows => rows.Number("PRAGMA max_page_count = 100000"));
        Add("second");
        Assert.Equal("second", Newest());
    }

    [Fact]
    public async Task A_slow_server_is_still_right()
    {
        await using var house = new House();
        var game = await house.Guest();
        house.Server.Faults.Slow("GET /api/vantora/profile", TimeSpan.FromMilliseconds(200));
        var watch = Stopwatch.StartNew();
        Assert.Equal("file not found", (await game.Load()).GetProperty("message").GetString());
        Assert.True(watch.ElapsedMilliseconds >= 190);
    }

    [Fact]
    public async Task A_save_that_went_bad_on_the_disk_gives_way_to_the_one_before()
    {
        await using var house = new House();
        var game = await house.Guest();
        await game.Save(1);
        await game.Save(2);
        using var store = new Store(house.Data);
        store.Change(rows => rows.Run("UPDATE saved_games SET packed = SUBSTR(packed, 1, 4) || ZEROBLOB(9) WHERE id = (SELECT MAX(id) FROM saved_games)"));
        Assert.Equal(1, (await game.Load()).GetProperty("userProfile").GetProperty("gold").GetInt32());
        // Nothing readable is no reason for a new game: that would take the place of what may still be rescued.
        store.Change(rows => rows.Run("UPDATE saved_games SET packed = ZEROBLOB(9)"));
        Assert.Equal(HttpStatusCode.InternalServerError, (await game.Get($"api/vantora/profile?playerId={game.Id}")).Status);
    }
}
