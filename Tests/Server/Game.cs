namespace CopperKettle.Backend.Tests;

using System.Net;
using System.Text;
using System.Text.Json;

/// <summary>The game's side of the wire, as one running window speaks it.</summary>
sealed class Game(House house, string access)
{
    readonly Cipher cipher = new(house.Server.Settings.CipherKey);

    public string Access => access;
    public string Id { get; private set; } = "";
    public string Token { get; private set; } = "";

    public static async Task<Game> LogIn(House house, string access, string device = "device")
    {
        var game = new Game(house, access);
        await game.LogIn(device);
        return game;
    }

    public async Task LogIn(string device = "device")
    {
        var player = Json((await Post("api/vantora/login", new { accessToken = Access, deviceId = device })).Text);
        Id = player.GetProperty("playerId").GetString()!;
        Token = player.GetProperty("xAuthToken").GetString()!;
    }

    public async Task<JsonElement> Load() => Json((await Get($"api/vantora/profile?playerId={Id}")).Text);

    public Task<(HttpStatusCode Status, string Text)> Save(int gold, int count = 0) =>
        Post("api/vantora/profile", new { playerId = Id, profile = new { gold } }, ("X-Save-Count", $"{count}"));

    public async Task<string> Buy(string offer)
    {
        var exchangeToken = Convert.ToBase64String(Encoding.UTF8.GetBytes($"jwt={Access}&deviceId=device"));
        var answer = await Post("api/vantora/purchase", new { playerId = Id, offerId = offer, exchangeToken });
        return answer.Status == HttpStatusCode.OK ? Json(answer.Text).GetProperty("status").GetString()! : answer.Text;
    }

    public async Task<(string Id, string Offer, bool Claimed)[]> Payments() =>
        [.. Json((await Get($"api/vantora/player-purchases?id={Id}")).Text).GetProperty("paymentsString").EnumerateArray()
            .Select(row => (row.GetProperty("_id").GetString()!, row.GetProperty("shopItemId").GetString()!, row.GetProperty("claimed").GetBoolean()))];

    public Task<(HttpStatusCode Status, string Text)> Claim(string payment) =>
        Post("api/vantora/player-purchases", new { playerId = Id, paymentId = payment, offerId = "" });

    public async Task<int> Coins()
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, house.Address + "api/v2/user") { Headers = { { "Authorization", "Bearer " + Access } } };
        return Json(await (await house.Web.SendAsync(request)).Content.ReadAsStringAsync()).GetProperty("data").GetProperty("coins").GetInt32();
    }

    public Task<(HttpStatusCode Status, string Text)> Post(string path, object body, params (string Name, string Value)[] headers)
    {
        var request = new HttpRequestMessage(HttpMethod.Post, house.Address + path)
        {
            Content = new StringContent(cipher.Encrypt(JsonSerializer.Serialize(body)), Encoding.UTF8, "text/plain"),
        };
        foreach (var (name, value) in headers) request.Headers.Add(name, value);
        return Send(request);
    }

    public Task<(HttpStatusCode Status, string Text)> Get(string path) => Send(new(HttpMethod.Get, house.Address + path));

    async Task<(HttpStatusCode, string)> Send(HttpRequestMessage request)
    {
        if (Token != "") request.Headers.Add("X-Auth-Token", Token);
        using var answer = await house.Web.SendAsync(request);
        var text = await answer.Content.ReadAsStringAsync();
        return (answer.StatusCode, cipher.Decrypt(text) ?? text);
    }

    static JsonElement Json(string text) => JsonDocument.Parse(text).RootElement;
}
