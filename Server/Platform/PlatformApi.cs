namespace CopperKettle.Backend;

/// <summary>What the platform's SDK asks for.</summary>
sealed class PlatformApi(Accounts accounts, Tokens tokens, Func<Uri> address)
{
    const string GameId = "376";
    const int AlreadyBound = 3102;

    /// <summary>The addresses that clients remember. The login address keeps its last slash.</summary>
    public Task<Answer> Configuration(Request request)
    {
        var root = address();
        return Task.FromResult(Answer.Json($$"""{"config":["{{root}}conf/v2/config","{{root}}conf/v2/config"],"login":["{{root}}"]}"""));
    }

    public Task<Answer> CheckLoginUrl(Request request) => Task.FromResult(Success("{}"));

    /// <summary>The game asks for this when it starts. Who is refused comes to the log-in page, which tells whose shops are here.</summary>
    public Task<Answer> Renew(Request request)
    {
        if (accounts.Find(tokens.RefreshUser(request.Bearer)) is not { } user || accounts.HasOnlyOthersShops(user.Id)) return Refused();
        var (access, refresh) = tokens.Issue(user.Id);
        return Task.FromResult(Success($$"""{"accessToken":"{{access}}","refreshToken":"{{refresh}}"}"""));
    }

    public Task<Answer> UserInfo(Request request) => accounts.Find(tokens.AccessUser(request.Bearer)) is not { } user ? Refused()
        : Task.FromResult(Success($$"""{"userId":"{{user.Id}}","coins":{{user.Coins}},"guest":{{(user.IsGuest ? "true" : "false")}}}"""));

    public Task<Answer> GameStatus(Request request) => accounts.Find(tokens.AccessUser(request.Bearer)) is not { } user ? Refused()
        : Task.FromResult(Success($$"""{"isBound":{{(user.GameAccount == "" ? "false" : "true")}},"gameAccount":"{{user.GameAccount}}"}"""));

    public async Task<Answer> Bind(Request request)
    {
        using var body = JsonFields.Parse(await request.Text(4096));
        var account = body.RootElement.Text("gameAccount", 20);
        if (account == "" || !account.All(char.IsAsciiDigit) || body.RootElement.Text("gameId") != GameId) return Failure(400, 0, "bad request");
        if (accounts.Find(tokens.AccessUser(request.Bearer)) is not { } user) return await Refused();
        return accounts.Link(user.Id, account)
            ? Success($$"""{"userId":"{{user.Id}}","gameId":"{{GameId}}","gameAccount":"{{account}}"}""")
            : Failure(409, AlreadyBound, "already bound");
    }

    static Answer Success(string data) => Answer.Json($$"""{"status":"SUCCESS","errorCode":0,"message":"","data":{{data}}}""");

    static Task<Answer> Refused() => Task.FromResult(Failure(401, 0, "invalid token"));

    static Answer Failure(int status, int code, string message) =>
        Answer.Json($$"""{"status":"FAIL","errorCode":{{code}},"message":"{{message}}"}""", status);
}
