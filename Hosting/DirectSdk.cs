/*
 * Serves a game that shows no pages: LoginAsync sends the page's actions to the server itself,
 * cuts the access token out of the answer and keeps it in access. IsAuthenticated, the user
 * request and the exchange token rest on that field, so the login has to come first. Calls such as
 * InitializeAsync and LogoutAsync succeed at once and change nothing.
 */
namespace CopperKettle.Hosting;

using System.Text.Json;
using NSServer;
using Vantora;

/// <summary>Logs in through the platform's first page without showing it.</summary>
sealed class DirectSdk : ISdkManager
{
    static readonly HttpClient web = new();
    string access = "";

    public bool IsInitialized => true;
    public bool IsAuthenticated => access.Length > 0;
    public int GameId { get; set; }
    public string? DeviceId => "headless";
    public Language Language { get; set; }
    public bool IsFloatingActionButtonVisible { get; set; }
    public bool IsFloatingActionButtonLocked { get; set; }
    public SdkFloatingActionButtonStyle FloatingActionButtonStyle { get; set; }
    /// <summary>
    /// Handlers are accepted and dropped: no change is ever told, so a caller has to go by the
    /// result of LoginAsync.
    /// </summary>
    public event Action<SdkUserStateChangedEventArgs>? UserStateChanged { add { } remove { } }

    public Task<SdkResult> InitializeAsync(SdkOptions options, CancellationToken cancellationToken = default) => Task.FromResult(SdkResult.Success());

    public async Task<SdkResult<SdkUserProfile>> LoginAsync(CancellationToken cancellationToken = default)
    {
        // "open" can already answer with a message; "guest" is sent just when it gave none. If
        // neither does, there is no token and the next line throws.
        var message = await Act("open") ?? await Act("guest");
        // From "accessToken=a%2Bb&x=1" this takes a%2Bb and unescapes it to a+b.
        access = Uri.UnescapeDataString(message!.Split("accessToken=")[1].Split('&')[0]);
        return await GetUserInfoAsync(cancellationToken);
    }

    /// <summary>
    /// Gives the first message of the answer, or null when the list is empty, which lets LoginAsync
    /// go on to its second action.
    /// </summary>
    async Task<string?> Act(string action)
    {
        var body = JsonSerializer.Serialize(new { page = "default", action, state = new { gameId = "376", deviceId = DeviceId, language = "en" }, fields = new { } });
        var answer = await web.PostAsync(ServerAddresses.Base + "/page/act", new StringContent(body, System.Text.Encoding.UTF8, "application/json"));
        using var page = JsonDocument.Parse(await answer.Content.ReadAsStringAsync());
        var messages = page.RootElement.GetProperty("messages");
        return messages.GetArrayLength() > 0 ? messages[0].GetString() : null;
    }

    public async Task<SdkResult<SdkUserProfile>> GetUserInfoAsync(CancellationToken cancellationToken = default)
    {
        using var request = new HttpRequestMessage(HttpMethod.Get, ServerAddresses.Base + "/api/v2/user");
        request.Headers.Add("Authorization", "Bearer " + access);
        request.Headers.Add("DeviceId", DeviceId);
        var answer = await web.SendAsync(request, cancellationToken);
        using var json = JsonDocument.Parse(await answer.Content.ReadAsStringAsync(cancellationToken));
        var data = json.RootElement.GetProperty("data");
        return SdkResult<SdkUserProfile>.Success(new SdkUserProfile
        {
            UserId = data.GetProperty("userId").GetString()!, Coins = data.GetProperty("coins").GetInt32(), Guest = data.GetProperty("guest").GetBoolean(),
        });
    }

    public Task<SdkResult> LogoutAsync(CancellationToken cancellationToken = default) => Task.FromResult(SdkResult.Success());
    public SdkResult<string> GetUserAccessToken() => SdkResult<string>.Success(access);
    public SdkResult<string> GetUserRefreshToken() => SdkResult<string>.Success("");
    /// <summary>
    /// Joins the token with the same device id that login and user request send, and puts both in
    /// Base64.
    /// </summary>
    public SdkResult<string> GetUserExchangeToken() => SdkResult<string>.Success(Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes($"jwt={access}&deviceId={DeviceId}")));
    public void SetGameAccountId(string? gameAccountId) { }
    /// <summary>
    /// The account id isn't used; the answer is the user as the server knows it now.
    /// </summary>
    public Task<SdkResult<SdkUserProfile>> BindAccountAsync(string? gameAccountId, CancellationToken cancellationToken = default) => GetUserInfoAsync(cancellationToken);
    public Task<SdkResult> OpenTopUpPageAsync(CancellationToken cancellationToken = default) => Task.FromResult(SdkResult.Success());
}
