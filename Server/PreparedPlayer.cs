namespace CopperKettle.Backend;

using System.Text;

/// <summary>A player who is there before the game starts: for tests, pictures and trying things out.</summary>
public sealed record PreparedPlayer
{
    /// <summary>Blank for a guest.</summary>
    public string Name { get; init; } = "";

    public int Coins { get; init; }

    /// <summary>The saved game as the client writes it; none for a new one.</summary>
    public string? Profile { get; init; }

    internal long Store(Store store, Profiles profiles) => store.Change(rows =>
    {
        var key = Accounts.Key(Name);
        rows.Run("""
            INSERT INTO users (name, name_key, guest_device) VALUES (NULLIF($1, ''), NULLIF($2, ''), CASE $1 WHEN '' THEN 'prepared' END) ON CONFLICT DO NOTHING
            """, Name, key);
        var user = rows.Number("SELECT id FROM users WHERE name_key = $1 OR ($1 = '' AND guest_device = 'prepared')", key);
        rows.Run("UPDATE users SET coins = $2 WHERE id = $1", user, Coins);
        rows.Run("INSERT INTO players (user_id) VALUES ($1) ON CONFLICT DO NOTHING", user);
        var player = rows.Number("SELECT id FROM players WHERE user_id = $1", user);
        rows.Run("UPDATE players SET holder = NULL WHERE id = $1", player);
        rows.Run("DELETE FROM saved_games WHERE player_id = $1", player);
        if (Profile != null) Profiles.Keep(rows, player, profiles.Arrive(), time: null, Packed.From(Encoding.UTF8.GetBytes(Profile)));
        return user;
    });
}
