namespace CopperKettle.Backend;

using Microsoft.Data.Sqlite;

/// <summary>
/// Everything the server remembers, in one file. What a request changes is there whole or not at all, whenever the power goes.
/// A copy as of the last save lies beside it: whatever happens to one of the two, the other has the shop.
/// </summary>
sealed class Store : IDisposable
{
    const string FileName = "server.db", CopyName = "server.copy.db";
    /// <summary>Seconds. Nobody looks on while the game saves: it can outlast a backup. Whoever waits at the title hears of it sooner.</summary>
    const int SavingPatience = 30;

    readonly string copy;
    readonly SqliteConnection connection;
    readonly Lock gate = new();

    /// <summary>None when nothing was wrong.</summary>
    public DamagedFile? Rescued { get; }

    /// <summary>Nobody has ever played here, or every trace of it is gone.</summary>
    public bool IsNew { get; }

    /// <param name="isOurs">Asked before a damaged file is replaced: another window may be using it.</param>
    public Store(string folder, Func<bool>? isOurs = null)
    {
        var path = Path.Combine(folder, FileName);
        copy = Path.Combine(folder, CopyName);
        if (Directory.Exists(copy)) PrivateFile.SetAside(copy);
        // SQLite gives its other files the rights of this one.
        if (!File.Exists(path) && !File.Exists(copy)) PrivateFile.Open(path, FileMode.OpenOrCreate, FileShare.ReadWrite).Dispose();
        WaitForOthers(path);
        if (OpenNewest(path) is { } whole) connection = whole;
        else
        {
            if (isOurs?.Invoke() == false) throw new IOException("The players' data is damaged, and another window may be mending it.");
            Rescued = Rescue.Run(path, copy);
            ServerLog.Warning($"The players' data was damaged and has been rescued as of {Rescued.SavedAt:u}. The damaged file is {Rescued.KeptAs}.");
            connection = Database.Open(path);
        }
        IsNew = Rescued == null && new Rows(connection, null).Number("SELECT COUNT(*) FROM sqlite_master") == 0;
        new Rows(connection, null).Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON");
        Schema.Complete(connection);
        if (Rescued != null) Copy();
    }

    /// <summary>None also when the copy knows a later save: then the newest changes were lost, and the rest looks whole.</summary>
    SqliteConnection? OpenNewest(string path)
    {
        var newest = NewestInCopy();
        var found = Database.OpenWhole(path);
        if (found == null || Database.NewestSave(found) >= newest) return found;
        if (IsOfOthers(found))
        {
            PrivateFile.SetAside(copy);
            return found;
        }
        found.Dispose();
        return null;
    }

    /// <summary>What another program holds, a backup say, can't be opened, and nothing is wrong with it. Many let others read it, but not write.</summary>
    static void WaitForOthers(string path)
    {
        if (!File.Exists(path)) return;
        try
        {
            BusyFile.WhenFree(() => new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete).Dispose(), BusyFile.LongestCopy);
        }
        catch (UnauthorizedAccessException)
        {
            // Somebody else's. The copy may have the shop.
        }
        catch (IOException) when (!OperatingSystem.IsWindows())
        {
            // Only Windows keeps others from opening what is held for so long.
        }
    }

    /// <summary>Somebody moved single files from another computer. The copy is the newer one: a name that only it has is a guest's new account, a name that it lacks is somebody else's.</summary>
    bool IsOfOthers(SqliteConnection found)
    {
        var rows = new Rows(found, null);
        try
        {
            rows.Run("ATTACH $1 AS copy", copy);
            var others = rows.Number("""
                SELECT COUNT(*) FROM users JOIN copy.users AS theirs USING (id)
                WHERE users.guest_device <> theirs.guest_device OR users.name_key <> COALESCE(theirs.name_key, '')
                """);
            rows.Run("DETACH copy");
            return others > 0;
        }
        catch (SqliteException error) when (Database.IsDamage(error))
        {
            return false;
        }
    }

    long NewestInCopy()
    {
        if (!File.Exists(copy)) return 0;
        try
        {
            using var known = Database.Open(copy, SqliteOpenMode.ReadOnly);
            return Database.NewestSave(known);
        }
        catch (SqliteException)
        {
            // The next save makes a new one.
            return 0;
        }
    }

    /// <summary>The old copy stays until the new one is whole. Without room for it the save itself counts all the same.</summary>
    public void Copy()
    {
        var draft = $"{copy}.new";
        try
        {
            File.Delete(draft);
            PrivateFile.Open(draft, FileMode.CreateNew).Dispose();
            lock (gate) new Rows(connection, null).Run("VACUUM INTO $1", draft);
            using (var written = new FileStream(draft, FileMode.Open, FileAccess.Write)) written.Flush(flushToDisk: true);
            BusyFile.WhenFree(() => File.Move(draft, copy, overwrite: true));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SqliteException)
        {
            ServerLog.Warning($"The players' data could not be copied: {error.Message}");
            PrivateFile.TryDelete(draft);
        }
    }

    /// <summary>All or nothing, one after the other.</summary>
    public T Change<T>(Func<Rows, T> change, int patience = SavingPatience)
    {
        lock (gate)
        {
            connection.DefaultTimeout = patience;
            using var transaction = connection.BeginTransaction(deferred: false);
            var result = change(new Rows(connection, transaction));
            transaction.Commit();
            return result;
        }
    }

    public T Read<T>(Func<Rows, T> read)
    {
        lock (gate) return read(new Rows(connection, null));
    }

    public void Dispose()
    {
        lock (gate) connection.Dispose();
    }
}
