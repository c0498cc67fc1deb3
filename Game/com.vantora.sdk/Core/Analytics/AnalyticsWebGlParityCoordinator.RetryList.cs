/*
 * Loads and saves the events that must outlive the page, as one JSON text under one key of the
 * browser's storage. A save replaces the whole list, so callers load it, change it and write it
 * back. Text that the normal reader rejects gets a second, member by member reading before it is
 * given up.
 */
namespace Vantora.Analytics;

using System.Text;
using System.Text.Json;

public sealed partial class AnalyticsWebGlParityCoordinator
{
    const string MessageStoreName = "Message";
    const string RetryListKey = "retryList";

    async Task<List<AnalyticsWebGlRetryEntry>> LoadRetryEntriesAsync(CancellationToken cancellationToken)
    {
        // Stands outside the try: a failure of the storage reaches the caller, and only unreadable
        // text is handled below.
        var serialized = await _browserCapabilityBridge.GetValueAsync(MessageStoreName, RetryListKey, cancellationToken);
        try
        {
            return AnalyticsJson.Read<List<AnalyticsWebGlRetryEntry>>(serialized) ?? [];
        }
        catch (JsonException error)
        {
            if (TryDeserializeLegacyRetryEntries(serialized!, out var retryEntries))
            {
                _logInfo(AnalyticsLogMessages.Queue(
                    "load", "legacy-compatibility", RetryListKey, null, "loaded retry list with legacy object payload compatibility"));
                return retryEntries;
            }
            _logWarn(AnalyticsLogMessages.Queue(
                "load", "failed", RetryListKey, null, "retry list parse failed and corrupted data will be cleared: " + error.Message));
            // The stored text stays as it is until the next save replaces it.
            return [];
        }
    }

    Task SaveRetryEntriesAsync(List<AnalyticsWebGlRetryEntry> retryEntries, CancellationToken cancellationToken) =>
        _browserCapabilityBridge.SetValueAsync(MessageStoreName, RetryListKey, AnalyticsJson.Write(retryEntries), cancellationToken);

    /// <summary>Older pages kept an event's body as an object instead of a text; its own words are what goes out again.</summary>
    static bool TryDeserializeLegacyRetryEntries(string serialized, out List<AnalyticsWebGlRetryEntry> retryEntries)
    {
        retryEntries = [];
        try
        {
            // Reads the list and leaves alone what stands behind it.
            var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(serialized), new JsonReaderOptions { AllowTrailingCommas = true });
            using var document = JsonDocument.ParseValue(ref reader);
            foreach (var element in document.RootElement.EnumerateArray())
            {
                var entry = new AnalyticsWebGlRetryEntry();
                // Unknown members are skipped, and absent ones keep the entry's defaults.
                foreach (var member in element.EnumerateObject())
                {
                    if (member.NameEquals("count"))
                        entry.Count = member.Value.GetInt32();
                    else if (member.NameEquals("createTime"))
                        entry.CreateTime = member.Value.GetInt64();
                    else if (member.NameEquals("data"))
                        entry.Data = member.Value.ValueKind is JsonValueKind.String or JsonValueKind.Null
                            ? member.Value.GetString()
                            : member.Value.GetRawText();
                }
                // An entry without a body has nothing to send and is left out.
                if (!string.IsNullOrWhiteSpace(entry.Data))
                    retryEntries.Add(entry);
            }
            return true;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            // A value of the wrong kind or a number out of range rejects the whole list. Entries
            // read before that remain in the out list, but the caller uses it only on true.
            return false;
        }
    }
}
