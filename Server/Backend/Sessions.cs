namespace CopperKettle.Backend;

using System.Security.Cryptography;
using System.Text;

/// <summary>One running game that has logged in.</summary>
sealed record Session(string Token, long PlayerId);

/// <summary>Logs games in and recognises them afterwards. Only a token's hash is kept.</summary>
sealed class Sessions(Store store, Cipher cipher, Tokens tokens, TimeProvider clock)
{
    const int KeptPerPlayer = 20;

    public async Task<Answer> Login(Request request)
    {
        using var body = JsonFields.Parse(cipher.Decrypt(await request.Text(16_384)));
        var userId = tokens.AccessUser(body.RootElement.Text("accessToken", 4096));
        var held = request.Header("X-Auth-Token");
        var fresh = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        var answer = store.Change(rows =>
        {
            var user = Accounts.Find(rows, userId) ?? throw new Refusal(401, "invalid access token");
            rows.Run("INSERT INTO players (user_id) VALUES ($1) ON CONFLICT DO NOTHING", userId);
            var player = rows.Number("SELECT id FROM players WHERE user_id = $1", userId);
            // A game that logs in again keeps its token: saves may be on their way.
            var token = Find(rows, held)?.PlayerId == player ? held : fresh;
            if (token == fresh) Add(rows, player, fresh);
            return $$"""{"playerId":"{{player}}","xAuthToken":"{{token}}","playerName":{{JsonFields.Quote(user.Name)}},"isBound":{{(user.GameAccount == "" ? "false" : "true")}}}""";
        }, Database.Patience);
        return Answer.Sealed(cipher, answer);
    }

    /// <summary>The game behind a request, which may speak for its own player only.</summary>
    public Session Require(Request request, string playerId)
    {
        var token = request.Header("X-Auth-Token");
        var session = store.Read(rows => Find(rows, token));
        return session != null && $"{session.PlayerId}" == playerId ? session : throw new Refusal(401, "unauthorized");
    }

    void Add(Rows rows, long player, string token)
    {
        // The newest one counts as the newest, also when the computer's clock was set back.
        rows.Run("""
            INSERT INTO sessions (token, player_id, time)
            VALUES ($1, $2, MAX($3, 1 + COALESCE((SELECT MAX(time) FROM sessions WHERE player_id = $2), 0)))
            """, Hash(token), player, clock.GetUtcNow().ToUnixTimeMilliseconds());
        rows.Run("""
            DELETE FROM sessions WHERE player_id = $1 AND token NOT IN
                (SELECT token FROM sessions WHERE player_id = $1 ORDER BY time DESC LIMIT $2)
            """, player, KeptPerPlayer);
    }

    static Session? Find(Rows rows, string token) => token == "" ? null
        : rows.First("SELECT token, player_id FROM sessions WHERE token = $1", row => new Session(row.GetString(0), row.GetInt64(1)), Hash(token));

    static string Hash(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
