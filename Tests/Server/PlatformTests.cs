namespace CopperKettle.Backend.Tests;

using System.Globalization;
using System.Net;
using System.Text;
using System.Text.Json;

public class PlatformTests
{
    const string Line = "A whole letter that was still in the clipboard when the player pressed paste. ";
    const string Pasted = Line + Line + Line;

    [Fact]
    public async Task A_guest_registers_keeps_the_shop_gets_coins_logs_out_and_comes_back()
    {
        await using var house = new House();
        // Nobody can have an account yet, so nobody is asked. A second window opened at the same moment is the same guest.
        var guest = await Game.LogIn(house, House.Access(await house.Press("open")));
        Assert.Equal(guest.Id, (await Game.LogIn(house, House.Access(await house.Press("open")))).Id);
        await guest.Load();
        await guest.Save(5);
        Assert.Equal("log-in", Name(await house.Press("open")));
        Assert.Equal("guest", Name(await house.Press("open", access: guest.Access)));
        Assert.Equal("guest", Name(await house.Press("open", access: guest.Access, page: "payment")));
        Assert.Equal("log-out", Name(await house.Press("logout", access: guest.Access)));

        var bound = await house.Press("bind", access: guest.Access, name: "Golden Ladle", password: "sesame seeds", gameAccount: guest.Id);
        Assert.StartsWith("bindgame?", Message(bound));
        Assert.StartsWith("bindgame?", Message(await house.Press("bind", access: guest.Access, name: "Golden Ladle", password: "sesame seeds", gameAccount: guest.Id)));
        var access = House.Access(bound);
        Assert.Equal("member", Name(await house.Press("open", access: access)));
        var thanks = await house.Press("buy:330", access: access, page: "payment");
        Assert.Equal("topupcompleted?orderId=1&shouldRefreshProfile=true", Message(thanks));
        Assert.Contains("330 VCoin are yours. You have 330 now.", thanks.ToString());
        Assert.Contains("can't be reset", (await house.Press("logout", access: access)).ToString());
        Assert.Equal("logout", Message(await house.Press("logout-now", access: access)));

        Assert.Contains("don't go together", (await house.Press("login", name: "Golden Ladle", password: "wrong")).ToString());
        var back = await Game.LogIn(house, House.Access(await house.Press("login", "laptop", name: " golden ladle", password: "sesame seeds")));
        Assert.Equal(guest.Id, back.Id);
        Assert.Equal(5, (await back.Load()).GetProperty("userProfile").GetProperty("gold").GetInt32());
        Assert.Equal(330, await back.Coins());
        // The device's next guest is somebody else.
        Assert.NotEqual(guest.Id, (await house.Guest()).Id);
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("Golden Ladle", 500)]
    public async Task A_prepared_player_is_let_in_without_a_click(string name, int coins)
    {
        await using var house = new House();
        for (var gold = 1; gold <= 2; gold++)
        {
            house.Server.LetIn(new() { Name = name, Coins = coins, Profile = $$"""{"gold":{{gold}}}""" });
            var game = await Game.LogIn(house, House.Access(await house.Press("open")));
            Assert.Equal(coins, await game.Coins());
            Assert.Equal(gold, (await game.Load()).GetProperty("userProfile").GetProperty("gold").GetInt32());
        }
    }

    [Theory]
    [InlineData("a", "sesame seeds", "2 to 24")]
    [InlineData("<b>bold</b>", "sesame seeds", "2 to 24")]
    [InlineData("Golden Ladle", "short", "8 to 100")]
    [InlineData("GOLDEN LADLE ", "sesame seeds", "taken")]
    [InlineData("Golden Ladle \u200D", "sesame seeds", "taken")]
    [InlineData("\u200D  \u200D", "sesame seeds", "2 to 24")]
    [InlineData(Pasted, "sesame seeds", "2 to 24")]
    [InlineData("Golden Ladle", Pasted, "8 to 100")]
    public async Task A_name_or_password_that_won_t_do_is_explained(string name, string password, string explanation)
    {
        await using var house = new House();
        await house.Press("register", name: "Golden Ladle", password: "sesame seeds");
        var page = await house.Press("register", name: name, password: password);
        Assert.Equal("log-in", Name(page));
        Assert.Contains(explanation, page.ToString());
        Assert.DoesNotContain(password, page.ToString());
    }

    [Theory]
    [InlineData("", "", "Type your name")]
    [InlineData("Golden Ladle", "", "still missing")]
    [InlineData("Golden Ladle", "wrong", "go together")]
    public async Task A_log_in_that_won_t_do_is_explained(string name, string password, string explanation)
    {
        await using var house = new House();
        Assert.Contains(explanation, (await house.Press("login", name: name, password: password)).ToString());
    }

    [Theory]
    [InlineData("Bea", "Bea's shop is here. Log in to open it.")]
    [InlineData("guest Bea", "The shops of a guest and Bea are here.")]
    [InlineData("Bea guest", "The shops of a guest and Bea are here.")]
    [InlineData("Ada guest Bea", "The shops of a guest, Bea and Ada are here.")]
    [InlineData("Ada Bea Cleo guest", "The shops of a guest, Cleo and others are here.")]
    [InlineData("Ada Bea Cleo Dora", "The shops of Dora, Cleo and others are here.")]
    public async Task The_log_in_page_tells_whose_shops_are_here(string players, string line)
    {
        await using var house = new House();
        foreach (var player in players.Split(' '))
        {
            var game = player == "guest" ? await house.Guest() : await house.Member(player);
            await game.Load();
            await game.Save(5);
        }
        Assert.Equal(line, (await house.Press("open")).GetProperty("items")[0].GetProperty("text").GetString());
    }

    [Theory]
    [InlineData("Jo")]
    [InlineData("Anna-Lena")]
    [InlineData("Zoë O'Brien")]
    [InlineData("प्रिया")]
    [InlineData("𠮷田")]
    [InlineData("ප්\u200Dරියා")]
    [InlineData("İrem Işıl")]
    public async Task People_can_use_their_own_names(string name)
    {
        await using var house = new House();
        Assert.StartsWith("userlogin?", Message(await house.Press("register", name: name, password: "sesame seeds")));
        var small = name.ToLower(CultureInfo.GetCultureInfo("tr"));
        Assert.StartsWith("userlogin?", Message(await house.Press("login", name: small, password: "sesame seeds")));
    }

    [Theory]
    [InlineData("de", "Willkommen!")]
    [InlineData("en", "Welcome!")]
    [InlineData("ja", "Welcome!")]
    public async Task Pages_speak_the_player_s_language_or_english(string language, string title)
    {
        await using var house = new House();
        await house.Member("Golden Ladle");
        Assert.Equal(title, (await house.Press("open", language: language)).GetProperty("title").GetString());
    }

    [Fact]
    public void Every_language_has_every_text()
    {
        string[] Keys(string language) => [.. JsonDocument.Parse(typeof(PageTexts).Assembly.GetManifestResourceStream($"Page.{language}.json")!)
            .RootElement.EnumerateObject().Select(text => text.Name)];
        Assert.Equal(Keys("en"), Keys("de"));
    }

    [Fact]
    public async Task The_sdk_finds_the_platform_reads_the_user_and_links_the_game()
    {
        await using var house = new House();
        var game = await house.Member("Golden Ladle");
        var other = await house.Guest("other");
        var root = house.Address.ToString();
        Assert.Equal($$"""{"config":["{{root}}conf/v2/config","{{root}}conf/v2/config"],"login":["{{root}}"]}""", await house.Get("conf/v2/config"));
        Assert.Contains("SUCCESS", await house.Web.GetStringAsync(root + "/api/v2/checkLoginUrl"));

        Assert.Equal("""{"isBound":false,"gameAccount":""}""", (await Call(house, "api/v2/user/games/status/376", game.Access)).Data);
        Assert.Equal((HttpStatusCode.Conflict, 3102), Brief(await Call(house, "api/v2/account/game/bind", game.Access, Link(other.Id))));
        // Nor the shop of the next player who comes.
        Assert.Equal((HttpStatusCode.Conflict, 3102), Brief(await Call(house, "api/v2/account/game/bind", game.Access, Link($"{int.Parse(other.Id) + 1}"))));
        Assert.Equal($$"""{"userId":"10001","gameId":"376","gameAccount":"{{game.Id}}"}""", (await Call(house, "api/v2/account/game/bind", game.Access, Link(game.Id))).Data);
        Assert.Equal((HttpStatusCode.Conflict, 3102), Brief(await Call(house, "api/v2/account/game/bind", game.Access, Link("7"))));
        Assert.Equal($$"""{"isBound":true,"gameAccount":"{{game.Id}}"}""", (await Call(house, "api/v2/user/games/status/376", game.Access)).Data);
    }

    [Fact]
    public async Task Access_runs_out_after_thirty_days_and_is_renewed_with_the_other_token()
    {
        await using var house = new House();
        var message = Message(await house.Press("guest"));
        var (access, refresh) = (message.Split("accessToken=")[1].Split('&')[0], message.Split("refreshToken=")[1]);
        Assert.Equal("""{"userId":"10001","coins":0,"guest":true}""", (await Call(house, "api/v2/user", access)).Data);
        house.Clock.Now += TimeSpan.FromDays(30);
        Assert.Equal(HttpStatusCode.Unauthorized, (await Call(house, "api/v2/user", access)).Status);
        Assert.Equal(HttpStatusCode.Unauthorized, (await Call(house, "api/v2/token/access", access, "")).Status);
        // The old refresh token stays good: the client may not have kept the new one yet.
        for (var time = 0; time < 2; time++)
        {
            var fresh = JsonDocument.Parse((await Call(house, "api/v2/token/access", refresh, "")).Data).RootElement.GetProperty("accessToken").GetString()!;
            Assert.Equal(HttpStatusCode.OK, (await Call(house, "api/v2/user", fresh)).Status);
        }
    }

    [Fact]
    public async Task Whoever_has_no_shop_yet_is_asked_again_who_plays_once_others_have_one()
    {
        await using var house = new House();
        var refresh = Message(await house.Press("guest", "new")).Split("refreshToken=")[1];
        async Task<HttpStatusCode> Return() => (await Call(house, "api/v2/token/access", refresh, "")).Status;
        async Task Play(string device)
        {
            var game = await house.Guest(device);
            await game.Load();
            await game.Save(5);
        }

        Assert.Equal(HttpStatusCode.OK, await Return());
        await Play("device");
        Assert.Equal(HttpStatusCode.Unauthorized, await Return());
        await Play("new");
        Assert.Equal(HttpStatusCode.OK, await Return());
    }

    [Fact]
    public async Task Telemetry_of_this_game_is_kept_on_this_computer()
    {
        await using var house = new House();
        async Task<HttpStatusCode> Tell(string key) =>
            (await house.Web.PostAsync(house.Address + "api/trace/request", new StringContent($$"""{"action":"login","appKey":"{{key}}"}""", Encoding.UTF8, "application/json"))).StatusCode;
        Assert.Equal(HttpStatusCode.OK, await Tell(house.Server.Settings.TelemetryKey));
        Assert.Equal(HttpStatusCode.Forbidden, await Tell(new string('0', 32)));
        Assert.Equal("""{"action":"login","appKey":"<redacted>"}""", Assert.Single(File.ReadAllLines(Path.Combine(house.Data, "telemetry.log"))));
    }

    static string Link(string account) => $$"""{"gameId":"376","gameAccount":"{{account}}"}""";

    static async Task<(HttpStatusCode Status, int Error, string Data)> Call(House house, string path, string token, string? body = null)
    {
        using var request = new HttpRequestMessage(body == null ? HttpMethod.Get : HttpMethod.Post, house.Address + path) { Headers = { { "Authorization", "Bearer " + token } } };
        if (body != null) request.Content = new StringContent(body, Encoding.UTF8, "application/json");
        using var answer = await house.Web.SendAsync(request);
        var json = JsonDocument.Parse(await answer.Content.ReadAsStringAsync()).RootElement;
        return (answer.StatusCode, json.GetProperty("errorCode").GetInt32(), json.TryGetProperty("data", out var data) ? data.ToString() : "");
    }

    static (HttpStatusCode, int) Brief((HttpStatusCode Status, int Error, string) answer) => (answer.Status, answer.Error);

    static string Name(JsonElement page) => page.GetProperty("name").GetString()!;

    static string Message(JsonElement page) => page.GetProperty("messages")[0].GetString()!;
}
