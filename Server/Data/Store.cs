namespace CopperKettle.Backend;

using Microsoft.Data.Sqlite;

/// Everything the server remembers, in one file. What a request changes is there whole or not at all, whenever the power goes.
sealed class Store : IDisposable
{
    const string FileName = "server.db";
    const int Damaged = 11, NotADatabase = 26;

    readonly SqliteConnection connection;
    readonly Lock gate = new();

    public Store(string folder)
    {
        var path = Path.Combine(folder, FileName);
        // SQLite gives its other files the rights of this one.
        if (!File.Exists(path)) PrivateFile.Open(path, FileMode.OpenOrCreate, FileShare.ReadWrite).Dispose();
        try
        {
            connection = Open(path);
        }
        catch (SqliteException error) when (error.SqliteErrorCode is Damaged or NotADatabase)
        {
            foreach (var end in new[] { "", "-wal", "-shm" })
                if (File.Exists(path + end)) ServerLog.Warning($"The players' data could not be read. It was moved to {PrivateFile.SetAside(path + end)}.");
            PrivateFile.Open(path, FileMode.CreateNew).Dispose();
            connection = Open(path);
        }
    }

    static SqliteConnection Open(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            connection.Open();
            var rows = new Rows(connection, null);
            rows.Run("PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; PRAGMA foreign_keys = ON; PRAGMA busy_timeout = 5000");
            Schema.Complete(connection);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// All or nothing, one after the other.
    public T Change<T>(Func<Rows, T> change)
    {
        lock (gate)
        {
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
