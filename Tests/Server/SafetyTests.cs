namespace CopperKettle.Backend.Tests;

using System.Diagnostics;
using System.Net;
using System.Net.Http.Headers;
using System.Text;

public class SafetyTests
{
    [Fact]
    public async Task Two_thousand_bad_requests_change_nothing_while_a_player_goes_on_saving()
    {
        await using var house = new House();
        var victim = await house.Guest("victim");
        await victim.Load();
        await victim.Save(1);
        var stranger = await house.Guest("stranger");
        var player = await house.Guest("player");
        await player.Load();
        var before = Everything(house);

        var cipher = new Cipher(house.Server.Settings.CipherKey);
        var foreign = cipher.Encrypt($$"""{"playerId":"{{victim.Id}}","profile":{"gold":9},"paymentId":"1","offerId":"ticket","leaderboardId":"a_1_1","score":1}""");
        string[] bodies =
        [
            "", "{}", "broken cipher text", new string('A', 4096), foreign[..^8], foreign, cipher.Encrypt("[]"), cipher.Encrypt("{"), cipher.Encrypt("""{"playerId":7,"profile":[]}"""),
            cipher.Encrypt($$"""{"profile":{},"playerId":"{{player.Id}}"}"""), cipher.Encrypt("""{"accessToken":"a.b.c","deviceId":"x"}"""), """{"page":"default","action":"buy:66","state":{},"fields":{}}""",
            """{"page":"default","action":"login","state":{"deviceId":"\ud800"},"fields":{"name":[]}}""",
        ];
        string[] posts = ["api/vantora/login", "api/vantora/profile", "api/vantora/purchase", "api/vantora/player-purchases", "api/leaderboard/update-score", "page/act",
            "api/v2/account/game/bind", "api/v2/token/access", "api/trace/request", "nowhere"];
        string[] gets = [$"api/vantora/profile?playerId={victim.Id}", "api/vantora/profile?playerId=../../server.db", $"api/vantora/player-purchases?id={victim.Id}'--",
            "StreamingAssets/../data/server.json", "StreamingAssets/Offers/Tables/../../../data/server.json", $"api/leaderboard/get-player-group?leaderboardId=%00&playerId={victim.Id}&count=-1",
            "api/v2/user", "%ff%fe", "?" + new string('q', 9000)];
        string[] tokens = ["", "x", stranger.Token, new string('0', 32), new string('f', 5000)];

        var (saved, done, watch) = (0, false, Stopwatch.StartNew());
        var playing = Task.Run(async () =>
        {
            while (!done) Assert.Equal(HttpStatusCode.OK, (await player.Save(++saved)).Status);
        });
        await Parallel.ForAsync(0, 2000, new ParallelOptions { MaxDegreeOfParallelism = 16 }, async (number, _) =>
        {
            var get = number % 4 == 0;
            using var request = new HttpRequestMessage(get ? HttpMethod.Get : HttpMethod.Post, house.Address + (get ? gets[number / 4 % gets.Length] : posts[number % posts.Length]));
            if (!get) request.Content = new StringContent(bodies[number / 7 % bodies.Length], Encoding.UTF8, number % 3 == 0 ? "application/json" : "text/plain");
            request.Headers.Add("X-Auth-Token", tokens[number % tokens.Length]);
            request.Headers.TryAddWithoutValidation("Authorization", "Bearer " + tokens[number / 3 % tokens.Length]);
            using var answer = await house.Web.SendAsync(request);
            Assert.InRange((int)answer.StatusCode, 400, 499);
        });
        done = true;
        await playing;

        Assert.InRange(watch.Elapsed, TimeSpan.Zero, TimeSpan.FromSeconds(10));
        Assert.True(saved > 10, $"only {saved} saves");
        Assert.Equal(before, Everything(house));
        Assert.Equal(saved, (await player.Load()).GetProperty("userProfile").GetProperty("gold").GetInt32());
    }

    /// <summary>All that the requests above could have touched, but for the player's own saves.</summary>
    static string Everything(House house)
    {
        using var store = new Store(house.Data);
        return store.Read(rows => string.Join('\n', new[]
        {
            "SELECT group_concat(id || name || coins || game_account || guest_device) FROM users", "SELECT count(*) FROM players", "SELECT count(*) FROM sessions",
            "SELECT group_concat(hex(packed)) FROM saved_games WHERE player_id = 100001", "SELECT count(*) FROM payments", "SELECT count(*) FROM scores",
        }.Select(sql => rows.List(sql, row => row.IsDBNull(0) ? "" : row.GetString(0))[0])));
    }

    [Theory]
    [InlineData("api/vantora/profile", true)]
    [InlineData("api/vantora/profile", false)]
    [InlineData("api/debug/error-log", true)]
    [InlineData("nowhere", false)]
    public async Task Fifty_megabytes_are_turned_away_unread(string path, bool announced)
    {
        await using var house = new House();
        using var body = new MemoryStream(new byte[50 << 20]);
        using var request = new HttpRequestMessage(HttpMethod.Post, house.Address + path) { Content = new StreamContent(body) };
        request.Headers.TransferEncodingChunked = !announced;
        request.Headers.ExpectContinue = announced;
        try
        {
            using var answer = await house.Web.SendAsync(request);
            Assert.InRange((int)answer.StatusCode, 400, 499);
            if (announced) Assert.Equal(0, body.Position);
        }
        catch (HttpRequestException) when (!announced)
        {
            // It hung up in the middle.
        }
        Assert.Equal("file not found", (await (await house.Guest()).Load()).GetProperty("message").GetString());
    }

    [Theory]
    [InlineData("Origin", "http://evil.example")]
    [InlineData("Host", "evil.example")]
    [InlineData("Host", "localhost")]
    public async Task Web_pages_in_the_player_s_browser_are_refused(string header, string value)
    {
        await using var house = new House();
        using var request = new HttpRequestMessage(HttpMethod.Get, house.Address + "conf/v2/config");
        request.Headers.Add(header, value);
        Assert.Equal(HttpStatusCode.Forbidden, (await house.Web.SendAsync(request)).StatusCode);

        using var form = new StringContent("""{"page":"default","action":"guest","state":{"deviceId":"d"},"fields":{}}""", new MediaTypeHeaderValue("text/plain"));
        Assert.Equal(HttpStatusCode.UnsupportedMediaType, (await house.Web.PostAsync(house.Address + "page/act", form)).StatusCode);
    }

    [Theory]
    [InlineData("de-AT,de;q=0.9", "Es gibt eine neue Version")]
    [InlineData("../x", "A newer Copper Kettle is here")]
    public async Task The_browser_tells_a_player_whose_game_is_too_old_what_to_do(string language, string title)
    {
        await using var house = new House();
        using var request = new HttpRequestMessage(HttpMethod.Get, house.Address + "update");
        request.Headers.TryAddWithoutValidation("Accept-Language", language);
        using var answer = await house.Web.SendAsync(request);
        Assert.Equal("text/html", answer.Content.Headers.ContentType!.MediaType);
        Assert.Contains(title, await answer.Content.ReadAsStringAsync());
    }

    [Fact]
    public async Task Reports_and_logs_hold_no_login()
    {
        await using var house = new House();
        var lines = new List<string>();
        var write = ServerLog.Write;
        ServerLog.Write = lines.Add;
        try
        {
            var game = await house.Guest();
            var report = $"Version 1\nAuthorization: {game.Access}\n{{\"xAuthToken\":\"{game.Token}\"}}\nthe shop is on fire";
            await house.Web.PostAsync(house.Address + "api/debug/error-log", new StringContent(report));
            var kept = File.ReadAllText(Path.Combine(house.Data, "errors.log"));
            Assert.Contains("the shop is on fire", kept);
            Assert.DoesNotContain(game.Access, kept + string.Join('\n', lines));
            Assert.DoesNotContain(game.Token, kept + string.Join('\n', lines));
        }
        finally
        {
            ServerLog.Write = write;
        }
    }
}
