/*
 * Tests the file-backed store that keeps system values and pending messages in a single JSON file.
 * Each test works on a real file in its own temporary folder and often opens a second store on the
 * same path to see what really reached the disk. Between them they cover the exact file text,
 * replacing messages by key, writes that fail at different steps, and files that are damaged or
 * empty.
 */
namespace Vantora.Tests.Analytics;

using System.Text.Json;
using Vantora.Analytics;

public sealed class AndroidAnalyticsManagedStoreTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("telemetry-store-").FullName;

    /// <summary>
    /// The folder deep does not exist at first, so the store has to create it when it first writes.
    /// </summary>
    string StorePath => Path.Combine(_folder, "deep", "store.json");

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void KeepsEverythingAcrossRestartsInOnePrivateFile()
    {
        var store = new AndroidAnalyticsManagedStore(StorePath);
        // Opening a store must not create the file. Only a change does.
        Assert.False(File.Exists(StorePath));

        var id = store.GetOrCreateDeviceId();
        Assert.True(Guid.TryParseExact(id, "D", out _));
        // A null key and a null value are both stored as empty text, which shows up as the second
        // system entry below.
        store.WriteValue(null, null);
        store.SavePendingMessage(Message("LOGIN:7", "{\"name\":\"Zoë \\\"Z\\\"\"}", 3));

        Assert.Equal(
            $$"""{"systemEntries":[{"key":"deviceId","value":"{{id}}"},{"key":"","value":""}],"pendingMessages":[{"key":"LOGIN:7","payload":"{\"name\":\"Zoë \\\"Z\\\"\"}","retryCount":3,"messageType":"LOGIN","correlationId":"7"}]}""",
            File.ReadAllText(StorePath));
        // Checked on the bytes because ReadAllText silently drops a byte order mark, and the file
        // must start without one.
        Assert.Equal((byte)'{', File.ReadAllBytes(StorePath)[0]);
        // Only the owner may read and write the file. Unix file modes are not supported on
        // Windows, so the check is skipped there.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(StorePath));

        var reopened = new AndroidAnalyticsManagedStore(StorePath);
        Assert.Equal(id, reopened.GetOrCreateDeviceId());
        Assert.Equal("", reopened.ReadValue("unknown"));
        Assert.Equal(3, Assert.Single(reopened.GetPendingMessages()).RetryCount);
    }

    /// <summary>
    /// Saving under an existing key replaces the message in its old position and takes over the new
    /// count, here from 9 to 0. Keys are case-sensitive, so a:1 is a separate message, and updating
    /// an unknown key does nothing.
    /// </summary>
    [Fact]
    public void ANewMessageTakesThePlaceOfItsKey()
    {
        var store = new AndroidAnalyticsManagedStore(StorePath);
        store.SavePendingMessage(Message("A:1", "old", 9));
        store.SavePendingMessage(Message("B:1", "b", 0));
        store.SavePendingMessage(Message("A:1", "new", 0));
        store.SavePendingMessage(Message("a:1", "other case", 0));
        store.UpdateRetryCount("B:1", 5);
        store.UpdateRetryCount("none", 5);
        store.RemovePendingMessage("a:1");

        Assert.Equal(
            [("A:1", "new", 0), ("B:1", "b", 5)],
            store.GetPendingMessages().Select(message => (message.Key, message.Payload, message.RetryCount)));
    }

    [Fact]
    public void AWriteThatFailsHalfwayLeavesTheOldFileWhole()
    {
        var store = new AndroidAnalyticsManagedStore(StorePath);
        store.WriteValue("key", "safe");
        // A folder in the way of the temporary file stops the write before the old file is touched.
        var temporary = $"{StorePath}.{Environment.ProcessId}.tmp";
        // The name must match the one the store builds from its path and the process id. Otherwise
        // the folder blocks nothing and the write succeeds.
        Directory.CreateDirectory(temporary);

        // Depending on the platform, this is an IOException or an UnauthorizedAccessException.
        // SystemException is the base of both.
        Assert.ThrowsAny<SystemException>(() => store.WriteValue("key", "lost"));
        Assert.Equal("safe", new AndroidAnalyticsManagedStore(StorePath).ReadValue("key"));

        // What could not be written stays in memory and goes out with the next change.
        Directory.Delete(temporary);
        store.WriteValue("other", "1");
        Assert.Equal("lost", new AndroidAnalyticsManagedStore(StorePath).ReadValue("key"));
    }

    [Fact]
    public void AFileThatCannotBeReplacedLeavesNoDraftBeside()
    {
        var store = new AndroidAnalyticsManagedStore(StorePath);
        // A folder at the store's own path lets the draft be written but makes the final
        // replacement fail. The store is opened first, so its constructor does not meet the
        // folder.
        Directory.CreateDirectory(StorePath);

        Assert.ThrowsAny<SystemException>(() => store.WriteValue("key", "lost"));

        Assert.Empty(Directory.GetFiles(Path.GetDirectoryName(StorePath)!));
    }

    /// <summary>
    /// One text is cut off and the other is valid JSON of the wrong shape. The constructor throws
    /// for both, while OpenOrReplace moves the file aside unchanged and starts empty.
    /// </summary>
    [Theory]
    [InlineData("{\"systemEntries\":[{\"key\":\"dev")]
    [InlineData("[1,2]")]
    public void ADamagedFileIsPutAsideOnRequest(string damaged)
    {
        Write(damaged);
        Assert.Throws<JsonException>(() => new AndroidAnalyticsManagedStore(StorePath));

        var store = AndroidAnalyticsManagedStore.OpenOrReplace(StorePath);
        store.WriteValue("key", "new");

        Assert.Equal(damaged, File.ReadAllText(StorePath + ".damaged"));
        // Opening a healthy file the same way must keep its content.
        Assert.Equal("new", AndroidAnalyticsManagedStore.OpenOrReplace(StorePath).ReadValue("key"));
    }

    /// <summary>
    /// Blank text, a JSON null, missing or null lists, null entries and unknown properties are all
    /// accepted and do not count as damage.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("  \n")]
    [InlineData("null")]
    [InlineData("{}")]
    [InlineData("{\"systemEntries\":null,\"pendingMessages\":[null],\"more\":1}")]
    public void AFileThatSaysNothingIsAnEmptyStore(string text)
    {
        Write(text);

        var store = new AndroidAnalyticsManagedStore(StorePath);

        Assert.Empty(store.GetPendingMessages());
        // Reading a missing device id gives empty text and does not create one, unlike
        // GetOrCreateDeviceId.
        Assert.Equal("", store.ReadValue("deviceId"));
    }

    void Write(string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(StorePath)!);
        File.WriteAllText(StorePath, text);
    }

    /// <summary>
    /// Takes type and correlation id from the key, so LOGIN:7 gives LOGIN and 7. A key without a
    /// colon would fail here.
    /// </summary>
    static AnalyticsPendingMessage Message(string key, string payload, int retryCount) => new()
    {
        Key = key,
        Payload = payload,
        RetryCount = retryCount,
        MessageType = key.Split(':')[0],
        CorrelationId = key.Split(':')[1],
    };
}
