/*
 * Holds small named values and the events waiting for a retry in one object, guarded by one lock.
 * Reads and changes both go through that lock, and a change ends in PersistStore while the lock is
 * still held, so a subclass handles one state at a time. Pending messages are cloned on the way in
 * and on the way out, so callers can't alter a stored one from outside the lock.
 */
namespace Vantora.Analytics;

/// <summary>Telemetry's state in memory; what is done about each change is up to the kind of store.</summary>
public abstract class AnalyticsStore : IAnalyticsNativeStore
{
    const string DeviceIdKey = "deviceId";

    readonly Lock _gate = new();

    /// <summary>
    /// Settable only during construction, which lets a subclass put loaded content in place of the
    /// empty one.
    /// </summary>
    private protected PersistedStore Content { get; init; } = new();

    public string GetOrCreateDeviceId()
    {
        lock (_gate)
        {
            var id = ReadValueCore(DeviceIdKey);
            if (!string.IsNullOrWhiteSpace(id))
                return id;

            // Created under the same lock as the lookup, so two callers at once can't get
            // different ids.
            id = Guid.NewGuid().ToString();
            WriteValueCore(DeviceIdKey, id);
            PersistStore();
            return id;
        }
    }

    public string ReadValue(string? key)
    {
        lock (_gate)
            return ReadValueCore(key);
    }

    public void WriteValue(string? key, string? value)
    {
        lock (_gate)
        {
            WriteValueCore(key, value);
            PersistStore();
        }
    }

    public IReadOnlyList<AnalyticsPendingMessage> GetPendingMessages()
    {
        lock (_gate)
            return [.. Content.PendingMessages.Select(stored => stored.Clone())];
    }

    public void SavePendingMessage(AnalyticsPendingMessage pendingMessage)
    {
        ArgumentNullException.ThrowIfNull(pendingMessage);
        var message = pendingMessage.Clone();
        lock (_gate)
        {
            var messages = Content.PendingMessages;
            // An equal key means replacement in place: saving A, B and then A again leaves two
            // messages, the new A still first.
            var place = messages.FindIndex(stored => stored.Key == message.Key);
            if (place < 0)
                messages.Add(message);
            else
                messages[place] = message;
            PersistStore();
        }
    }

    public void UpdateRetryCount(string? key, int retryCount)
    {
        lock (_gate)
        {
            // An unknown key changes nothing and skips PersistStore; a null key is looked up as an
            // empty one.
            if (Content.PendingMessages.Find(stored => stored.Key == (key ?? "")) is not { } message)
                return;
            message.RetryCount = retryCount;
            PersistStore();
        }
    }

    public void RemovePendingMessage(string? key)
    {
        lock (_gate)
        {
            Content.PendingMessages.RemoveAll(stored => stored.Key == (key ?? ""));
            PersistStore();
        }
    }

    /// <summary>After each change, one call at a time.</summary>
    private protected abstract void PersistStore();

    string ReadValueCore(string? key) => FindEntry(key)?.Value ?? "";

    /// <summary>
    /// Relies on the caller to hold _gate and to call PersistStore afterwards.
    /// </summary>
    void WriteValueCore(string? key, string? value)
    {
        if (FindEntry(key) is { } entry)
            entry.Value = value ?? "";
        else
            Content.SystemEntries.Add(new SystemEntry { Key = key ?? "", Value = value ?? "" });
    }

    SystemEntry? FindEntry(string? key) => Content.SystemEntries.Find(entry => entry.Key == (key ?? ""));

    /// <summary>All that a store holds; the members' order is that of its file.</summary>
    private protected sealed class PersistedStore
    {
        public List<SystemEntry> SystemEntries { get; set; } = [];
        public List<AnalyticsPendingMessage> PendingMessages { get; set; } = [];
    }

    private protected sealed class SystemEntry
    {
        public string? Key { get; set; }
        public string? Value { get; set; }
    }
}
