namespace CopperKettle.Backend;

using Microsoft.Data.Sqlite;

/// <summary>
/// The database's tables, built in numbered steps. A player's file remembers how many it has taken and takes the others once, in order.
/// Players have files of every age: a step that was released is never changed. What a feature needs is a new step at the end.
/// </summary>
static class Schema
{
    static readonly string[] steps =
    [
        """
        CREATE TABLE IF NOT EXISTS users (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            name TEXT,
            name_key TEXT UNIQUE,
            password TEXT,
            guest_device TEXT UNIQUE,
            coins INTEGER NOT NULL DEFAULT 0 CHECK (coins >= 0),
            game_account TEXT NOT NULL DEFAULT '');

        CREATE TABLE IF NOT EXISTS top_ups (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            user_id INTEGER NOT NULL REFERENCES users,
            coins INTEGER NOT NULL,
            time INTEGER NOT NULL);

        CREATE TABLE IF NOT EXISTS players (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            user_id INTEGER NOT NULL UNIQUE REFERENCES users,
            holder TEXT);

        CREATE TABLE IF NOT EXISTS sessions (
            token TEXT PRIMARY KEY,
            player_id INTEGER NOT NULL REFERENCES players,
            time INTEGER NOT NULL) WITHOUT ROWID;

        CREATE TABLE IF NOT EXISTS saved_games (
            id INTEGER PRIMARY KEY, -- when it set out, in ticks
            player_id INTEGER NOT NULL REFERENCES players,
            packed BLOB NOT NULL);
        CREATE INDEX IF NOT EXISTS saved_games_of_player ON saved_games (player_id, id);

        CREATE TABLE IF NOT EXISTS payments (
            id INTEGER PRIMARY KEY AUTOINCREMENT,
            player_id INTEGER NOT NULL REFERENCES players,
            offer_id TEXT NOT NULL,
            coins INTEGER NOT NULL,
            time INTEGER NOT NULL,
            claimed INTEGER NOT NULL DEFAULT 0); -- the saved game that holds the goods, 1 in old files
        CREATE INDEX IF NOT EXISTS payments_of_player ON payments (player_id, id);

        CREATE TABLE IF NOT EXISTS scores (
            board TEXT NOT NULL,
            player_id INTEGER NOT NULL REFERENCES players,
            name TEXT NOT NULL,
            score INTEGER NOT NULL,
            PRIMARY KEY (board, player_id)) WITHOUT ROWID;

        INSERT INTO sqlite_sequence (name, seq) SELECT 'users', 10000 WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'users');
        INSERT INTO sqlite_sequence (name, seq) SELECT 'players', 100000 WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'players');
        """,
        "ALTER TABLE saved_games ADD COLUMN time INTEGER", // by the game's clock, which may have been wrong; none in old files
    ];

    public static void Complete(SqliteConnection connection) => Complete(connection, steps);

    /// <summary>A file of a newer game stays as it is: steps only add.</summary>
    internal static void Complete(SqliteConnection connection, string[] steps)
    {
        if (Taken(connection, null) >= steps.Length) return;
        // A second window may stand at the same step.
        using var transaction = connection.BeginTransaction(deferred: false);
        for (var step = Taken(connection, transaction); step < steps.Length; step++)
            new Rows(connection, transaction).Run($"{steps[step]}; PRAGMA user_version = {step + 1}");
        transaction.Commit();
    }

    static int Taken(SqliteConnection connection, SqliteTransaction? transaction) =>
        (int)new Rows(connection, transaction).Number("PRAGMA user_version");
}
