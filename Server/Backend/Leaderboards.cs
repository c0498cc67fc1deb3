/*
 * Keeps one score per player and board, and answers with a ranking filled up by rivals. Update
 * writes the row that Group later reads; both first require a session for the player named in the
 * request.
 */
namespace CopperKettle.Backend;

using System.Text.Json;

/// <summary>One row of a ranking.</summary>
sealed record Score(string Board, string PlayerId, string Name, long Points)
{
    public string ToJson() =>
        $$"""{"leaderboardId":{{JsonFields.Quote(Board)}},"playerId":"{{PlayerId}}","name":{{JsonFields.Quote(Name)}},"score":{{Points}}}""";
}

/// <summary>Weekly rankings: the players of this computer among rivals.</summary>
sealed class Leaderboards(Store store, Cipher cipher, Sessions sessions, Rivals rivals)
{
    const int LargestGroup = 100;

    public async Task<Answer> Update(Request request)
    {
        using var body = JsonFields.Parse(cipher.Decrypt(await request.Text(16_384)));
        var session = sessions.Require(request, body.RootElement.Text("playerId"));
        var board = Board(body.RootElement.Text("leaderboardId"));
        // The kind is checked first because TryGetInt64 throws on anything but a number. A
        // fraction such as 12.5 is refused, like a negative score.
        if (!body.RootElement.TryGetProperty("score", out var score) || score.ValueKind != JsonValueKind.Number
            || !score.TryGetInt64(out var points) || points < 0) throw JsonFields.Malformed();
        // The latest score replaces the stored one, even when it is lower.
        store.Change(rows => rows.Run("""
            INSERT INTO scores (board, player_id, name, score) VALUES ($1, $2, $3, $4)
            ON CONFLICT DO UPDATE SET name = excluded.name, score = excluded.score
            """, board, session.PlayerId, body.RootElement.Text("name", 50), points));
        return Answer.Sealed(cipher, "OK");
    }

    /// <summary>The player is always in it, also when the week is over: the reward hangs on the place.</summary>
    public Task<Answer> Group(Request request)
    {
        var session = sessions.Require(request, request.Query("playerId"));
        var board = Board(request.Query("leaderboardId"));
        if (!int.TryParse(request.Query("count"), out var count) || count < 1) throw JsonFields.Malformed();
        count = Math.Min(count, LargestGroup);
        // The asking player's row sorts first, so the limit can't cut it off; the order by points
        // is made at the end.
        var group = store.Read(rows => rows.List("""
            SELECT player_id, name, score FROM scores WHERE board = $1 ORDER BY player_id = $2 DESC, score DESC LIMIT $3
            """, row => new Score(board, row.GetString(0), row.GetString(1), row.GetInt64(2)), board, session.PlayerId, count));
        if (!group.Exists(score => score.PlayerId == $"{session.PlayerId}"))
        {
            // A full group gives up its lowest score, so it never exceeds the count and the number
            // of rivals below can't be negative.
            if (group.Count == count) group.RemoveAt(count - 1);
            group.Add(new(board, $"{session.PlayerId}", "Player", 0));
        }
        // With a count of 50 and 12 players, 38 rivals are added.
        group.AddRange(rivals.Of(board, count - group.Count));
        // The sort is stable: on equal points players stay ahead of rivals.
        var best = group.OrderByDescending(score => score.Points).Select(score => score.ToJson());
        return Task.FromResult(Answer.Sealed(cipher, $"[{string.Join(',', best)}]"));
    }

    static string Board(string id) => id.Length is > 0 and <= 100 && id.All(letter => char.IsLetterOrDigit(letter) || letter is '_' or '-' or ' ')
        ? id : throw JsonFields.Malformed();
}
