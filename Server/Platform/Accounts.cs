namespace CopperKettle.Backend;

using System.Globalization;
using System.Text;

/// <summary>One account of the platform. Guests have no name.</summary>
sealed record User(long Id, string Name, int Coins, string GameAccount)
{
    public bool IsGuest => Name == "";
}

sealed class Accounts(Store store, TimeProvider clock)
{
    const int MostCoins = 2_000_000_000;
    const char Joiner = '\u200D', NonJoiner = '\u200C';
    /// <summary>Turkish has an i with a dot and one without, each in both sizes.</summary>
    const string IsNamed = "REPLACE(REPLACE(name_key, 'ı', 'I'), 'İ', 'I') = REPLACE(REPLACE($1, 'ı', 'I'), 'İ', 'I')";

    public User? Find(long id) => store.Read(rows => Find(rows, id));

    public static User? Find(Rows rows, long id) => rows.First(
        "SELECT id, name, coins, game_account FROM users WHERE id = $1",
        row => new User(row.GetInt64(0), row.IsDBNull(1) ? "" : row.GetString(1), row.GetInt32(2), row.GetString(3)), id);

    /// <summary>A guest who comes back to the same device finds the same account.</summary>
    public long Guest(string device) => store.Change(rows =>
    {
        rows.Run("INSERT INTO users (guest_device) VALUES ($1) ON CONFLICT DO NOTHING", device);
        return rows.Number("SELECT id FROM users WHERE guest_device = $1", device);
    });

    /// <summary>While nobody has a shop or an account here, whoever comes is a guest: there is nothing to ask. Else 0.</summary>
    public long FirstGuest(string device) => store.Read(rows => rows.Number("""
        SELECT COUNT(*) FROM users LEFT JOIN players ON user_id = users.id LEFT JOIN saved_games ON player_id = players.id
        WHERE name IS NOT NULL OR saved_games.id IS NOT NULL
        """)) > 0 ? 0 : Guest(device);

    /// <summary>Others have shops here, and this user has none yet: whoever comes next may be one of them.</summary>
    public bool HasOnlyOthersShops(long id) => store.Read(rows => rows.Number("""
        SELECT COUNT(*) > 0 AND MAX(user_id = $1) = 0 FROM players JOIN saved_games ON player_id = players.id
        """, id)) > 0;

    /// <summary>A shop on this device that only needs its guest to come back.</summary>
    public bool HasGuestShop(string device) => store.Read(rows => rows.Number(
        "SELECT COUNT(*) FROM users JOIN players ON user_id = users.id JOIN saved_games ON player_id = players.id WHERE guest_device = $1", device)) > 0;

    /// <summary>Whose shops are on this computer, the last player first; "" for a guest.</summary>
    public List<string> Owners() => store.Read(rows => rows.List("""
        SELECT name FROM users JOIN players ON user_id = users.id JOIN saved_games ON player_id = players.id
        GROUP BY users.id ORDER BY MAX(saved_games.id) DESC
        """, row => row.IsDBNull(0) ? "" : row.GetString(0)));

    /// <summary>0 when name and password don't go together.</summary>
    public async Task<long> LogIn(string name, string password)
    {
        var found = store.Read(rows => rows.First($"SELECT id, password FROM users WHERE {IsNamed} AND password IS NOT NULL ORDER BY name_key = $1 DESC",
            row => new { Id = row.GetInt64(0), Password = row.GetString(1) }, Key(name)));
        return await Passwords.Matches(password, found?.Password) ? found!.Id : 0;
    }

    /// <summary>
    /// Makes a new account, or turns a guest into a member: the same user, so the shop comes along and the device is free for another guest.
    /// What stands in the way is the key of the page's text about it.
    /// </summary>
    public async Task<(long UserId, string Problem)> Register(string name, string password, User? guest = null, string gameAccount = "")
    {
        var shown = name.Trim().Normalize();
        if (shown.Length > 24 || Key(shown).Length < 2 || !shown.EnumerateRunes().All(BelongsInName)) return (0, "badName");
        if (password.Length is < 8 or > 100) return (0, "badPassword");
        var hash = await Passwords.Hash(password);
        return store.Change<(long, string)>(rows =>
        {
            if (rows.Number($"SELECT COUNT(*) FROM users WHERE {IsNamed}", Key(shown)) > 0) return (0, "nameTaken");
            if (guest == null)
            {
                rows.Run("INSERT INTO users (name, name_key, password) VALUES ($1, $2, $3)", shown, Key(shown), hash);
                return (rows.Number("SELECT last_insert_rowid()"), "");
            }
            if (gameAccount != "" && !Link(rows, guest.Id, gameAccount)) return (0, "otherShop");
            rows.Run("UPDATE users SET name = $2, name_key = $3, password = $4, guest_device = NULL WHERE id = $1 AND name IS NULL",
                guest.Id, shown, Key(shown), hash);
            return (guest.Id, "");
        });
    }

    /// <summary>Hindi, Thai and others write vowels as marks at a letter. In Sinhala and Persian unseen signs join and part letters.</summary>
    static bool BelongsInName(Rune letter) => Rune.IsLetterOrDigit(letter) || letter.Value is ' ' or '-' or '\'' or '’' or Joiner or NonJoiner
        || Rune.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark;

    /// <summary>False when either side is linked elsewhere, or the shop isn't this user's.</summary>
    public bool Link(long userId, string gameAccount) => store.Change(rows => Link(rows, userId, gameAccount));

    static bool Link(Rows rows, long userId, string gameAccount) =>
        rows.Number("SELECT COUNT(*) FROM users WHERE game_account = $2 AND id <> $1", userId, gameAccount) == 0
        && rows.Number("SELECT COUNT(*) FROM players WHERE CAST(id AS TEXT) = $2 AND user_id = $1", userId, gameAccount) == 1
        && rows.Run("UPDATE users SET game_account = $2 WHERE id = $1 AND game_account IN ('', $2)", userId, gameAccount) == 1;

    /// <summary>The order's number, or 0 when the purse is full.</summary>
    public long TopUp(long userId, int coins) => store.Change(rows =>
    {
        if (rows.Run("UPDATE users SET coins = coins + $2 WHERE id = $1 AND coins + $2 < $3", userId, coins, MostCoins) == 0) return 0;
        rows.Run("INSERT INTO top_ups (user_id, coins, time) VALUES ($1, $2, $3)", userId, coins, clock.GetUtcNow().ToUnixTimeMilliseconds());
        return rows.Number("SELECT last_insert_rowid()");
    });

    /// <summary>Letters of either size are the same, and so are both apostrophes: keyboards differ. What isn't seen doesn't count.</summary>
    public static string Key(string name) => string.Concat(name.Split(Joiner, NonJoiner)).Trim().Normalize().Replace('’', '\'').ToUpperInvariant();
}
