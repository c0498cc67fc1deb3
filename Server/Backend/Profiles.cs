namespace CopperKettle.Backend;

using System.Text.Json;

/// Saved games. The game that read a profile last may write it: any older one would undo what the newer one did.
sealed class Profiles(Store store, Cipher cipher, Sessions sessions, TimeProvider clock)
{
    const int KeptVersions = 5;
    const int LargestSave = 16 << 20;

    public Task<Answer> Load(Request request)
    {
        var session = sessions.Require(request, request.Query("playerId"));
        var profile = store.Change(rows =>
        {
            rows.Run("UPDATE players SET holder = $2 WHERE id = $1 AND holder IS NOT $2", session.PlayerId, session.Token);
            return rows.First("SELECT json FROM profiles WHERE player_id = $1 ORDER BY id DESC LIMIT 1", row => row.GetString(0), session.PlayerId);
        });
        var time = clock.GetUtcNow().ToUnixTimeMilliseconds();
        return Task.FromResult(Answer.Sealed(cipher, profile == null
            ? $$"""{"userProfile":{},"serverTime":"{{time}}","xAuthToken":"","message":"file not found"}"""
            : $$"""{"userProfile":{{profile}},"serverTime":"{{time}}","xAuthToken":""}"""));
    }

    public async Task<Answer> Save(Request request)
    {
        var text = cipher.Decrypt(await request.Text(LargestSave));
        var (playerId, profile) = Read(text);
        var session = sessions.Require(request, playerId);
        store.Change(rows =>
        {
            var isHolder = rows.Run("UPDATE players SET holder = $2 WHERE id = $1 AND (holder IS NULL OR holder = $2)", session.PlayerId, session.Token) == 1;
            // The game knows this text: it tells the player and stops saving.
            if (!isHolder) throw new Refusal(409, "0006");
            rows.Run("INSERT INTO profiles (player_id, time, json) VALUES ($1, $2, $3)", session.PlayerId, clock.GetUtcNow().ToUnixTimeMilliseconds(), profile);
            return rows.Run("""
                DELETE FROM profiles WHERE player_id = $1 AND id NOT IN
                    (SELECT id FROM profiles WHERE player_id = $1 ORDER BY id DESC LIMIT $2)
                """, session.PlayerId, KeptVersions);
        });
        return Answer.Sealed(cipher, "OK");
    }

    static (string PlayerId, string Profile) Read(string? text)
    {
        try
        {
            using var body = JsonFields.Parse(text);
            var profile = body.RootElement.GetProperty("profile");
            if (profile.EnumerateObject().Any()) return (body.RootElement.Text("playerId"), profile.GetRawText());
        }
        catch (Exception error) when (error is Refusal or KeyNotFoundException or InvalidOperationException or JsonException)
        {
        }
        throw new Refusal(400, "bad profile");
    }
}
