namespace CopperKettle.Backend.Tests;

using System.Text;
using System.Text.Json;

sealed class Clock(string now) : TimeProvider
{
    public DateTimeOffset Now { get; set; } = DateTimeOffset.Parse(now + "Z");

    public override DateTimeOffset GetUtcNow() => Now;
}

/// <summary>A running server with its own folders, and what tests ask of it.</summary>
sealed class House : IAsyncDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("kettle-").FullName;

    public Clock Clock { get; } = new("2026-03-18T12:00:00");
    public LocalServer Server { get; private set; }
    /// <summary>A request that asks first whether its body is wanted waits for the answer, however busy the computer is.</summary>
    public HttpClient Web { get; } = new(new SocketsHttpHandler { Expect100ContinueTimeout = TimeSpan.FromMinutes(1) });

    /// <summary>Where requests go: to the server in here, or to one that a test runs apart.</summary>
    public Uri Address { get; set; }
    public string Data => Path.Combine(folder, "data");
    public string Content => Path.Combine(folder, "content");

    public House()
    {
        Write("Offers/Tables/Offer.json", """
            {"repository":[
                {"id":"crystals","price":499,"rewards":[]}, // 329 coins
                {"id":"ticket","price":499,"vcoinPrice":66,"rewards":[]},
                {"id":"present","price":0,"rewards":[]},
            ]}
            """);
        Server = Open();
        Address = Server.Address;
    }

    public LocalServer Open(int? port = 0) => LocalServer.Start(new() { DataFolder = Data, ContentFolder = Content, Port = port, Clock = Clock, ApplicationVersion = "1.2.3" });

    public async Task Restart()
    {
        await Server.DisposeAsync();
        Server = Open();
        Address = Server.Address;
    }

    public void Write(string file, string text)
    {
        var path = Path.Combine(Content, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    public async Task<string> Get(string path) => await Web.GetStringAsync(Address + path);

    /// <summary>Presses a button on one of the platform's pages.</summary>
    public async Task<JsonElement> Press(string action, string device = "device", string access = "", string page = "default", string language = "en",
        string name = "", string password = "", string gameAccount = "")
    {
        var body = JsonSerializer.Serialize(new
        {
            page,
            action,
            fields = new { name, password },
            state = new { gameId = "376", gameAccountId = gameAccount, deviceId = device, language, accessToken = access },
        });
        var answer = await Web.PostAsync(Address + "page/act", new StringContent(body, Encoding.UTF8, "application/json"));
        Assert.True(answer.IsSuccessStatusCode, $"{action}: {answer.StatusCode}");
        return JsonDocument.Parse(await answer.Content.ReadAsStringAsync()).RootElement;
    }

    public async Task<Game> Guest(string device = "device") => await Game.LogIn(this, Access(await Press("guest", device)), device);

    public async Task<Game> Member(string name, int coins = 0)
    {
        var access = Access(await Press("register", name: name, password: "sesame seeds"));
        for (; coins > 0; coins -= 330) await Press("buy:330", access: access);
        return await Game.LogIn(this, access);
    }

    public static string Access(JsonElement page)
    {
        var message = page.GetProperty("messages")[0].GetString()!;
        return message.Split("accessToken=")[1].Split('&')[0];
    }

    public async ValueTask DisposeAsync()
    {
        await Server.DisposeAsync();
        Web.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
