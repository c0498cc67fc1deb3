namespace CopperKettle.Backend;

using System.Buffers.Text;
using System.Text;

/// <summary>Offers paid with the platform's coins. Coins and payment change together or not at all.</summary>
sealed class Purchases(Store store, Cipher cipher, Sessions sessions, Tokens tokens, ContentLibrary library, Faults faults, TimeProvider clock)
{
    public async Task<Answer> Buy(Request request)
    {
        using var body = JsonFields.Parse(cipher.Decrypt(await request.Text(16_384)));
        var session = sessions.Require(request, body.RootElement.Text("playerId"));
        var userId = Buyer(body.RootElement.Text("exchangeToken", 8192));
        var offer = body.RootElement.Text("offerId");
        var price = Price(offer);
        var status = price <= 0 ? "UNKNOWN_OFFER"
            : faults.InsufficientVCoin ? "INSUFFICIENT_VCOIN"
            : store.Change(rows => Pay(rows, session.PlayerId, userId, offer, price));
        return Answer.Sealed(cipher, $$"""{"status":"{{status}}"}""");
    }

    /// <summary>In platform coins, from the table that the game shows. Free offers aren't sold here.</summary>
    int Price(string offer)
    {
        var content = library.Current;
        if (!content.Tables.TryGetValue("Offers/Offer.json", out var offers) || content.Row(offers, offer) is not { } row) return 0;
        return row.Whole("vcoinPrice") is > 0 and var coins ? coins : (row.Whole("price") * 66 + 50) / 100;
    }

    string Pay(Rows rows, long playerId, long userId, string offer, int price)
    {
        var user = Accounts.Find(rows, userId);
        if (user == null || rows.Number("SELECT user_id FROM players WHERE id = $1", playerId) != userId) return "WRONG_ACCOUNT";
        if (user.IsGuest) return "GUEST_ACCOUNT";
        if (user.Coins < price) return "INSUFFICIENT_VCOIN";
        rows.Run("UPDATE users SET coins = coins - $2 WHERE id = $1", userId, price);
        rows.Run("INSERT INTO payments (player_id, offer_id, coins, time) VALUES ($1, $2, $3, $4)",
            playerId, offer, price, clock.GetUtcNow().ToUnixTimeMilliseconds());
        return "OK";
    }

    /// <summary>The client vouches for its platform user with "jwt=…&deviceId=…" as Base64. The same text comes again at the next purchase.</summary>
    long Buyer(string exchangeToken)
    {
        if (!Base64.IsValid(exchangeToken)) return 0;
        var text = Encoding.UTF8.GetString(Convert.FromBase64String(exchangeToken));
        return text.StartsWith("jwt=", StringComparison.Ordinal) ? tokens.AccessUser(text[4..].Split('&')[0]) : 0;
    }

    public Task<Answer> List(Request request)
    {
        var session = sessions.Require(request, request.Query("id"));
        var payments = store.Read(rows => rows.List("SELECT id, offer_id, claimed FROM payments WHERE player_id = $1 ORDER BY id",
            row => $$"""{"_id":"{{row.GetInt64(0)}}","userId":"{{session.PlayerId}}","shopItemId":{{JsonFields.Quote(row.GetString(1))}},"claimed":{{(row.GetBoolean(2) ? "true" : "false")}}}""",
            session.PlayerId));
        return Task.FromResult(Answer.Sealed(cipher, $$"""{"paymentsString":[{{string.Join(',', payments)}}]}"""));
    }

    /// <summary>The days of payments that nobody collected. Today's offers are there anyway.</summary>
    public static DateTime[] Owed(Store store, DateTime now) => [.. store.Read(rows => rows.List(
        "SELECT time FROM payments WHERE claimed = 0 AND time < $1 ORDER BY time", row => DateTime.UnixEpoch.AddMilliseconds(row.GetInt64(0)).Date,
        new DateTimeOffset(now.Date, TimeSpan.Zero).ToUnixTimeMilliseconds())).Distinct()];

    /// <summary>Claiming twice is fine: the first answer may have been lost.</summary>
    public async Task<Answer> Claim(Request request)
    {
        using var body = JsonFields.Parse(cipher.Decrypt(await request.Text(16_384)));
        var session = sessions.Require(request, body.RootElement.Text("playerId"));
        var payment = body.RootElement.Text("paymentId");
        // It is marked with the save that holds the goods: without that save they are owed again.
        store.Change(rows =>
        {
            var owner = rows.Number("SELECT player_id FROM payments WHERE id = $1", payment);
            if (owner == 0) throw new Refusal(404, "payment not found");
            if (owner != session.PlayerId) throw new Refusal(403, "payment of another player");
            return rows.Run("""
                UPDATE payments SET claimed = COALESCE((SELECT MAX(saved_games.id) FROM saved_games WHERE player_id = $2), 1) WHERE id = $1 AND claimed = 0
                """, payment, owner);
        });
        return Answer.Sealed(cipher, "OK");
    }
}
