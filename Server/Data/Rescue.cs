namespace CopperKettle.Backend;

using Microsoft.Data.Sqlite;

/// <summary>Puts together what the damaged database and its copy still have.</summary>
static class Rescue
{
    /// <summary>A new database stands in the place of the damaged one, which is kept.</summary>
    public static DamagedFile Run(string path, string copy)
    {
        var draft = $"{path}.new";
        File.Delete(draft);
        PrivateFile.Open(draft, FileMode.CreateNew).Dispose();
        long newest;
        using (var fresh = Database.Open(draft))
        {
            Schema.Complete(fresh);
            // Rows that lost the ones they point to are better than none.
            new Rows(fresh, null).Run("PRAGMA foreign_keys = OFF");
            using var whole = Database.OpenWhole(copy, SqliteOpenMode.ReadOnly);
            if (whole != null) TakeAll(whole, fresh);
            TakeWhatCanBeRead(path, fresh);
            if (whole == null) TakeWhatCanBeRead(copy, fresh);
            newest = Database.NewestSave(fresh);
        }
        if (newest == 0)
        {
            Refuse(path, copy);
            PrivateFile.SetAside(copy);
        }
        // The newest changes may still be in the file beside it; there they would spoil the new database.
        var kept = PrivateFile.SetAside(path, "-wal");
        if (Directory.Exists(path + "-shm")) PrivateFile.SetAside(path + "-shm");
        else File.Delete(path + "-shm");
        File.Move(draft, path, overwrite: true);
        return new(path, kept, newest == 0 ? null : new DateTime(newest, DateTimeKind.Utc), IsShop: true);
    }

    /// <summary>Files that belong to somebody else may hold the whole shop. Opening them tells the player why there is none; a new one in their place would bury it.</summary>
    static void Refuse(params string[] sources)
    {
        foreach (var source in sources.Where(File.Exists)) File.OpenRead(source).Dispose();
    }

    static void TakeWhatCanBeRead(string path, SqliteConnection fresh)
    {
        if (!File.Exists(path)) return;
        try
        {
            using var damaged = Database.Open(path, SqliteOpenMode.ReadOnly);
            TakeAll(damaged, fresh);
        }
        catch (SqliteException)
        {
            // Not even its first page, or somebody else's.
        }
    }

    static void TakeAll(SqliteConnection from, SqliteConnection fresh)
    {
        using var transaction = fresh.BeginTransaction();
        var into = new Rows(fresh, transaction);
        foreach (var table in into.List("SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT LIKE 'sqlite_%'", row => row.GetString(0)))
            // From both ends up to what can't be read.
            foreach (var direction in new[] { "ASC", "DESC" })
                Take(table, direction, new Rows(from, null), into);
        transaction.Commit();
    }

    /// <summary>What is there already stays: it came from the better source.</summary>
    static void Take(string table, string direction, Rows from, Rows into)
    {
        try
        {
            from.List($"SELECT * FROM {table} ORDER BY 1 {direction}", row =>
            {
                var values = new object[row.FieldCount];
                row.GetValues(values);
                if (table == "saved_games" && !IsWhole((byte[])row["packed"])) return 0;
                var (columns, places) = (Enumerable.Range(0, values.Length).Select(row.GetName), Enumerable.Range(1, values.Length).Select(i => $"${i}"));
                return into.Run($"INSERT OR IGNORE INTO {table} ({string.Join(',', columns)}) VALUES ({string.Join(',', places)})", values);
            });
        }
        catch (SqliteException error) when (Database.IsDamage(error))
        {
        }
    }

    static bool IsWhole(byte[] packed)
    {
        try
        {
            return Packed.Text(new MemoryStream(packed)).Length > 0;
        }
        catch (InvalidDataException)
        {
            return false;
        }
    }
}
