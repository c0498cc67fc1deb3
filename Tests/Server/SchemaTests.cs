namespace CopperKettle.Backend.Tests;

using Microsoft.Data.Sqlite;

public sealed class SchemaTests : IDisposable
{
    readonly SqliteConnection connection = new("Data Source=:memory:");

    public SchemaTests() => connection.Open();

    [Fact]
    public void An_old_file_takes_the_steps_it_lacks_once_and_keeps_what_is_in_it()
    {
        var rows = new Rows(connection, null);
        // From a time when files didn't count their steps.
        rows.Run("CREATE TABLE shops (name TEXT); INSERT INTO shops VALUES ('Old Mill')");
        string[] steps = ["CREATE TABLE IF NOT EXISTS shops (name TEXT)", "ALTER TABLE shops ADD COLUMN rooms INTEGER NOT NULL DEFAULT 1"];
        Schema.Complete(connection, steps);
        rows.Run("UPDATE shops SET rooms = 3");
        Schema.Complete(connection, steps);
        Schema.Complete(connection, [.. steps, "ALTER TABLE shops ADD COLUMN garden TEXT"]);
        Assert.Equal(1, rows.Number("SELECT COUNT(*) FROM shops WHERE name = 'Old Mill' AND rooms = 3 AND garden IS NULL"));
    }

    [Fact]
    public void A_step_that_fails_leaves_nothing_behind()
    {
        Assert.Throws<SqliteException>(() => Schema.Complete(connection, ["CREATE TABLE shops (name TEXT)", "ALTER TABLE nowhere ADD COLUMN rooms INTEGER"]));
        Schema.Complete(connection, ["CREATE TABLE shops (name TEXT)"]);
        Assert.Equal(0, new Rows(connection, null).Number("SELECT COUNT(*) FROM shops"));
    }

    public void Dispose() => connection.Dispose();
}
