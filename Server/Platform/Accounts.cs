namespace CopperKettle.Backend;

/// One account of the platform. Guests have no name.
sealed record User(long Id, string Name, int Coins, string GameAccount)
{
    public bool IsGuest => Name == "";
}

sealed class Accounts(Store store)
{
    public User? Find(long id) => store.Read(rows => Find(rows, id));

    public static User? Find(Rows rows, long id) => rows.First(
        "SELECT id, name, coins, game_account FROM users WHERE id = $1",
        row => new User(row.GetInt64(0), row.IsDBNull(1) ? "" : row.GetString(1), row.GetInt32(2), row.GetString(3)), id);

    /// A guest who comes back to the same device finds the same account.
    public long Guest(string device) => store.Change(rows =>
    {
        rows.Run("INSERT INTO users (guest_device) VALUES ($1) ON CONFLICT DO NOTHING", device);
        return rows.Number("SELECT id FROM users WHERE guest_device = $1", device);
    });
}
