/*
 * Plays the platform's HTTP interface for a core under test. SendNetworkRequest records the
 * request, waits for the gate in Answering and then chooses a reply by the URL's path. An entry
 * that a test puts in Answers wins over the built-in replies, and a path found in neither gets a
 * 404. Tests steer it through its settable properties and read the traffic back from Requests and
 * Sent.
 */
namespace Vantora.Tests.Core;

using Vantora.Core;

/// <summary>The platform's web interface in memory. Answers well unless a test says otherwise for a path.</summary>
sealed class FakePlatform : INetworkRequestBridge
{
    public const string Address = "http://platform/";

    public List<string> Requests { get; } = [];
    public List<NetworkRequestOptions> Sent { get; } = [];
    public Dictionary<string, NetworkRequestResult> Answers { get; } = [];

    /// <summary>Holds every answer back until it is completed.</summary>
    public Task Answering { get; set; } = Task.CompletedTask;
    /// <summary>Nobody answers at this host.</summary>
    public string? DeadHost { get; set; }
    public string User { get; set; } = """{"userId":"u1","coins":66,"guest":true}""";
    public string Binding { get; set; } = """{"isBound":false,"gameAccount":""}""";

    public async Task<NetworkRequestResult> SendNetworkRequest(NetworkRequestOptions options)
    {
        Sent.Add(options);
        Requests.Add($"{options.Method} {options.Url!.Replace(Address, "/")}");
        // The gate is read once per request, so a new task in Answering leaves requests that
        // already wait on their old one.
        await Answering;
        if (new Uri(options.Url).Host == DeadHost) return new NetworkRequestResult(false) { stateCode = "0", errorMessage = "no answer" };
        // Leading slashes shrink to one, so "//api/v2/user" and "/api/v2/user" find the same
        // answer.
        var path = "/" + new Uri(options.Url).AbsolutePath.TrimStart('/');
        // Looked up after the wait, so a test can still change the answer of a held request.
        return Answers.GetValueOrDefault(path) ?? path switch
        {
            "/conf/v2/config" => Ok($$"""{"config":["{{Address}}conf/v2/config"],"login":["{{Address}}"]}"""),
            "/api/v2/checkLoginUrl" => Ok(""),
            "/api/v2/token/access" => Data("""{"accessToken":"new-access","refreshToken":"new-refresh"}"""),
            "/api/v2/user" => Data(User),
            "/api/v2/user/games/status/376" => Data(Binding),
            "/api/v2/account/game/bind" => Data("""{"userId":"u1","gameId":"376","gameAccount":"player-7"}"""),
            _ => Refused("404"),
        };
    }

    /// <summary>
    /// Copies before clearing, so the next call returns just the requests made since this one. Sent
    /// is left as it is.
    /// </summary>
    public string[] TakeRequests()
    {
        string[] taken = [.. Requests];
        Requests.Clear();
        return taken;
    }

    public static NetworkRequestResult Ok(string body) => new(true) { result = body, stateCode = "200" };

    public static NetworkRequestResult Refused(string? status, string body = "") =>
        new(false) { result = body, stateCode = status, errorMessage = "HTTP " + status };

    public static NetworkRequestResult Data(string data) => Ok($$"""{"status":"SUCCESS","errorCode":0,"message":"","data":{{data}}}""");
}
