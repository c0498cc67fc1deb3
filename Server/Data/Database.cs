namespace CopperKettle.Backend;

using Microsoft.Data.Sqlite;

/// <summary>One file with the players' data, opened only when it is whole.</summary>
static class Database
{
    public const int Busy = 5, Full = 13;
    const int Locked = 6, OutOfMemory = 7;
    /// <summary>Seconds that others may keep it from being written.</summary>
    public const int Patience = 5;

    public static SqliteConnection Open(string path, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Mode = mode, Pooling = false, DefaultTimeout = Patience }.ToString());
        try
        {
            connection.Open();
            // A file that was brought back from a backup, say: all of it could be read, and nothing saved.
            if (mode != SqliteOpenMode.ReadOnly && SQLitePCL.raw.sqlite3_db_readonly(connection.Handle, "main") == 1)
                throw new UnauthorizedAccessException($"Access to the path '{path}' is denied.");
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>None when it is missing, damaged or somebody else's.</summary>
    public static SqliteConnection? OpenWhole(string path, SqliteOpenMode mode = SqliteOpenMode.ReadWrite)
    {
        if (!File.Exists(path)) return null;
        SqliteConnection? connection = null;
        try
        {
            connection = Open(path, mode);
            var rows = new Rows(connection, null);
            // Begins to write, as far as that can be had without writing.
            if (mode == SqliteOpenMode.ReadWrite) rows.Run("BEGIN IMMEDIATE; ROLLBACK");
            if (rows.List("PRAGMA integrity_check(1)", row => row.GetString(0)) is ["ok"] && AreNewestSavesWhole(rows)) return connection;
        }
        catch (Exception error) when (IsDamage(error))
        {
        }
        connection?.Dispose();
        return null;
    }

    /// <summary>The pages of a long text are linked, but nothing tells whether its letters are still the same: only unpacking it does.</summary>
    static bool AreNewestSavesWhole(Rows rows) => !HasSaves(rows)
        || rows.List("SELECT packed FROM saved_games WHERE id IN (SELECT MAX(id) FROM saved_games GROUP BY player_id)", row => Packed.Text(row.GetStream(0))).Count >= 0;

    static bool HasSaves(Rows rows) => rows.Number("SELECT COUNT(*) FROM sqlite_master WHERE name = 'saved_games'") > 0;

    /// <summary>When the newest saved game set out; 0 for none.</summary>
    public static long NewestSave(SqliteConnection connection)
    {
        var rows = new Rows(connection, null);
        return HasSaves(rows) ? rows.Number("SELECT MAX(id) FROM saved_games") : 0;
    }

    public static bool IsDamage(Exception error) =>
        error is InvalidDataException or SqliteException { SqliteErrorCode: not (Busy or Locked or OutOfMemory or Full) };
}
