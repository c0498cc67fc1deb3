namespace CopperKettle.Backend;

using System.Text.Json;

/// <summary>Who looks at a page, what they pressed and what they typed.</summary>
sealed class Visit
{
    readonly Tokens tokens;

    public string Action { get; }
    public bool IsPayment { get; }
    public string Device { get; }
    public string GameAccount { get; }
    public string Name { get; }
    public string Password { get; }
    public PageTexts Texts { get; }

    /// <summary>Somebody has played here as a guest and can go on.</summary>
    public bool HasGuestShop { get; }

    /// <summary>The members whose shops wait here for their passwords, the last player first.</summary>
    public List<string> Owners { get; } = [];

    /// <summary>A guest has played since the owners did.</summary>
    public bool IsGuestNewer { get; }

    /// <summary>None before the log-in, and when the login has run out.</summary>
    public User? User { get; }

    public Visit(JsonElement body, Accounts accounts, Tokens tokens)
    {
        this.tokens = tokens;
        var (state, fields) = (Part(body, "state"), Part(body, "fields"));
        Action = body.Text("action");
        IsPayment = body.Text("page") == "payment";
        Device = state.Text("deviceId", 100);
        GameAccount = state.Text("gameAccountId", 20);
        // Whatever a player pastes is judged by the page, not refused as a broken request.
        Name = fields.Text("name", int.MaxValue);
        Password = fields.Text("password", int.MaxValue);
        Texts = PageTexts.For(state.Text("language", 10));
        if (Device == "" || !GameAccount.All(char.IsAsciiDigit)) throw JsonFields.Malformed();
        User = accounts.Find(tokens.AccessUser(state.Text("accessToken", 4096)));
        HasGuestShop = accounts.HasGuestShop(Device);
        if (User != null) return;
        var owners = accounts.Owners();
        IsGuestNewer = HasGuestShop && owners is ["", ..];
        Owners = owners.FindAll(name => name != "");
    }

    /// <summary>A message that hands the game its login.</summary>
    public string Login(string message, long userId)
    {
        var (access, refresh) = tokens.Issue(userId);
        return $"{message}?accessToken={access}&refreshToken={refresh}";
    }

    static JsonElement Part(JsonElement body, string name) =>
        body.TryGetProperty(name, out var part) && part.ValueKind == JsonValueKind.Object ? part : throw JsonFields.Malformed();
}
