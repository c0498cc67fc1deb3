namespace CopperKettle.Backend;

using System.Text.Json;
using Microsoft.Data.Sqlite;

/// <summary>Saved games. The game that read a profile last may write it: any older one would undo what the newer one did.</summary>
sealed class Profiles(Store store, Cipher cipher, Sessions sessions, Faults faults, TimeProvider clock)
{
    const int KeptVersions = 5;
    const int LargestSave = 16 << 20;

    /// <summary>When it was saved, in Unix milliseconds. Old files only know when it arrived.</summary>
    public const string Time = "COALESCE(saved_games.time, (saved_games.id - 621355968000000000) / 10000)";

    /// <summary>The newest save of each player, as the game that sent it counts them.</summary>
    readonly Dictionary<long, (string Game, long Count)> newest = [];
    readonly Lock arriving = new();
    long lastArrival = store.Read(rows => rows.Number("SELECT MAX(id) FROM saved_games"));

    public Task<Answer> Load(Request request)
    {
        var session = sessions.Require(request, request.Query("playerId"));
        var profile = store.Change(rows =>
        {
            rows.Run("UPDATE players SET holder = $2 WHERE id = $1 AND holder IS NOT $2", session.PlayerId, session.Token);
            return Newest(rows, session.PlayerId);
        }, Database.Patience);
        var time = clock.GetUtcNow().ToUnixTimeMilliseconds();
        return Task.FromResult(Answer.Sealed(cipher, profile is not var (text, saved)
            ? $$"""{"userProfile":{},"serverTime":"{{time}}","xAuthToken":"","message":"file not found"}"""
            : $$"""{"userProfile":{{text}},"serverTime":"{{time}}","xAuthToken":"","saveTime":"{{saved}}"}"""));
    }

    /// <summary>The newest that can be read; none only for a player who never saved.</summary>
    static (string Text, long Time)? Newest(Rows rows, long playerId)
    {
        var saves = rows.List("SELECT id FROM saved_games WHERE player_id = $1 ORDER BY id DESC", row => row.GetInt64(0), playerId);
        foreach (var save in saves)
            try
            {
                var profile = rows.First($"SELECT packed, {Time} FROM saved_games WHERE id = $1", row => new { Text = Packed.Text(row.GetStream(0)), Time = row.GetInt64(1) }, save)!;
                // What was claimed after it is not in it. What is in it already, the game knows.
                rows.Run("UPDATE payments SET claimed = 0 WHERE player_id = $1 AND claimed > $2", playerId, save);
                return (profile.Text, profile.Time);
            }
            catch (Exception error) when (save != saves[^1] && error is InvalidDataException or SqliteException)
            {
                ServerLog.Warning($"The last save of player {playerId} can't be read, the one before it counts: {error.Message}");
            }
        return null;
    }

    public async Task<Answer> Save(Request request)
    {
        var arrival = Arrive();
        using var body = await request.Body(LargestSave);
        var (playerId, profile) = cipher.Open(body) ? Read(body.Filled) : throw Bad();
        var session = sessions.Require(request, playerId);
        var count = long.TryParse(request.Header("X-Save-Count"), out var number) ? number : 0;
        // The game goes on with the time at which it began, however the computer's clock is set meanwhile.
        var time = long.TryParse(request.Header("X-Save-Time"), out var said) ? said : clock.GetUtcNow().ToUnixTimeMilliseconds();
        if (faults.AnswersSavesEarly) _ = Task.Delay(15).ContinueWith(_ => Write(session, count, arrival, time, profile));
        else Write(session, count, arrival, time, profile);
        return Answer.Sealed(cipher, "OK");
    }

    void Write(Session session, long count, long arrival, long time, byte[] profile)
    {
        lock (newest)
        {
            // A later save has overtaken it and holds all that is in this one.
            if (newest.TryGetValue(session.PlayerId, out var last) && last.Game == session.Token && count > 0 && count < last.Count) return;
            store.Change(rows =>
            {
                var isHolder = rows.Run("UPDATE players SET holder = $2 WHERE id = $1 AND (holder IS NULL OR holder = $2)", session.PlayerId, session.Token) == 1;
                // The game knows this text: it tells the player and stops saving.
                if (!isHolder) throw new Refusal(409, "0006");
                return Keep(rows, session.PlayerId, count > 0 ? Arrive() : arrival, time, profile);
            });
            newest[session.PlayerId] = (session.Token, count);
            store.Copy();
        }
    }

    /// <summary>
    /// Games send saves side by side. From a game that doesn't count them they are taken in the order in which they arrive,
    /// whichever is through first.
    /// </summary>
    public long Arrive()
    {
        lock (arriving) return lastArrival = Math.Max(lastArrival + 1, clock.GetUtcNow().UtcTicks);
    }

    /// <summary>The days on which players were last seen who have stayed away for long. Their events wait to be settled.</summary>
    public static IEnumerable<DateTime> LongAway(Store store, DateTime now) => store.Read(rows => rows.List(
        $"SELECT MAX({Time}) FROM saved_games GROUP BY player_id HAVING MAX({Time}) < $1", row => DateTime.UnixEpoch.AddMilliseconds(row.GetInt64(0)).Date,
        new DateTimeOffset(now - CalendarWindow.Reach, TimeSpan.Zero).ToUnixTimeMilliseconds()));

    public static int Keep(Rows rows, long playerId, long arrival, long? time, byte[] profile)
    {
        rows.Run("INSERT INTO saved_games (id, player_id, time, packed) VALUES ($1, $2, $3, $4)", arrival, playerId, time, profile);
        return rows.Run("""
            DELETE FROM saved_games WHERE player_id = $1 AND id NOT IN
                (SELECT id FROM saved_games WHERE player_id = $1 ORDER BY id DESC LIMIT $2)
            """, playerId, KeptVersions);
    }

    static (string PlayerId, byte[] Profile) Read(ReadOnlySpan<byte> save)
    {
        try
        {
            var playerId = "";
            var profile = ReadOnlySpan<byte>.Empty;
            var reader = new Utf8JsonReader(save);
            reader.Read();
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var name = reader.GetString();
                reader.Read();
                if (name == "playerId") playerId = reader.GetString() ?? "";
                var start = (int)reader.TokenStartIndex;
                var inside = reader;
                var isFilled = reader.TokenType == JsonTokenType.StartObject && inside.Read() && inside.TokenType == JsonTokenType.PropertyName;
                reader.Skip();
                if (name == "profile" && isFilled) profile = save[start..(int)reader.BytesConsumed];
            }
            return reader.Read() || profile.IsEmpty ? throw Bad() : (playerId, Packed.From(profile));
        }
        catch (Exception error) when (error is InvalidOperationException or JsonException)
        {
            throw Bad();
        }
    }

    static Refusal Bad() => new(400, "bad profile");
}
