namespace Vantora.Analytics;

using System.Text.Json;
using Vantora.Core;

/// <summary>
/// Telemetry's state in one small file. The copy in memory holds; every change replaces the whole file.
/// One object a file: a second one would overwrite what the first wrote.
/// </summary>
public sealed class AndroidAnalyticsManagedStore : IAnalyticsNativeStore
{
    const string DeviceIdKey = "deviceId";

    static readonly DefaultJsonSerializer Json = new();

    readonly string _storePath;
    readonly Lock _gate = new();
    readonly PersistedStore _store;

    /// <summary>Fails on a damaged file; <see cref="OpenOrReplace"/> doesn't.</summary>
    public AndroidAnalyticsManagedStore(string storePath)
    {
        if (string.IsNullOrWhiteSpace(storePath))
            throw new ArgumentException("Android analytics store path is required.", nameof(storePath));
        _storePath = storePath;
        _store = LoadStore();
    }

    /// <summary>Starts empty when the file can't be understood, and keeps that one beside the new one.</summary>
    public static AndroidAnalyticsManagedStore OpenOrReplace(string storePath)
    {
        try
        {
            return new AndroidAnalyticsManagedStore(storePath);
        }
        catch (JsonException)
        {
            File.Move(storePath, storePath + ".damaged", overwrite: true);
            return new AndroidAnalyticsManagedStore(storePath);
        }
    }

    public string GetOrCreateDeviceId()
    {
        lock (_gate)
        {
            var id = ReadValueCore(DeviceIdKey);
            if (!string.IsNullOrWhiteSpace(id))
                return id;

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
            return [.. _store.pendingMessages.Select(stored => stored.ToMessage())];
    }

    public void SavePendingMessage(AnalyticsPendingMessage pendingMessage)
    {
        ArgumentNullException.ThrowIfNull(pendingMessage);
        var message = PendingMessageDto.From(pendingMessage);
        lock (_gate)
        {
            var messages = _store.pendingMessages;
            var place = messages.FindIndex(stored => stored.key == message.key);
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
            if (_store.pendingMessages.Find(stored => stored.key == (key ?? "")) is not { } message)
                return;
            message.retryCount = retryCount;
            PersistStore();
        }
    }

    public void RemovePendingMessage(string? key)
    {
        lock (_gate)
        {
            _store.pendingMessages.RemoveAll(stored => stored.key == (key ?? ""));
            PersistStore();
        }
    }

    PersistedStore LoadStore()
    {
        var store = File.Exists(_storePath) ? Json.Deserialize<PersistedStore>(File.ReadAllText(_storePath)) : null;
        store ??= new PersistedStore();
        // Another hand may have left nulls in the file.
        store.systemEntries = [.. (store.systemEntries ?? []).Where(entry => entry != null)];
        store.pendingMessages = [.. (store.pendingMessages ?? []).Where(message => message != null)];
        return store;
    }

    void PersistStore() => PrivateFile.Write(_storePath, Json.Serialize(_store));

    string ReadValueCore(string? key) => FindEntry(key)?.value ?? "";

    void WriteValueCore(string? key, string? value)
    {
        if (FindEntry(key) is { } entry)
            entry.value = value ?? "";
        else
            _store.systemEntries.Add(new SystemEntryDto { key = key ?? "", value = value ?? "" });
    }

    SystemEntryDto? FindEntry(string? key) => _store.systemEntries.Find(entry => entry.key == (key ?? ""));

    // Member names and order are the file's.
    sealed class PersistedStore
    {
        public List<SystemEntryDto> systemEntries = [];
        public List<PendingMessageDto> pendingMessages = [];
    }

    sealed class SystemEntryDto
    {
        public string? key;
        public string? value;
    }
}
