namespace CopperKettle.Backend;

using System.Globalization;
using System.Text.Json;

/// <summary>Writes an entry of a list once for each of its windows: a table's row, or a period inside a row.</summary>
static class DatedEntries
{
    /// <summary>Fields that speak to us, not to the game, begin with it.</summary>
    const char Ours = '$';

    /// <param name="moments">Whose windows are written: now, and those of which something may still be owed.</param>
    /// <returns>How often it was written.</returns>
    public static int Write(Utf8JsonWriter writer, JsonElement entry, DateTime[] moments)
    {
        var kind = CalendarWindow.KindIn(OwnTexts(entry));
        var windows = kind == "" ? [null] : moments.SelectMany(moment => CalendarWindow.Around(kind, moment)).Distinct().Where(window => IsItsTurn(entry, window)).ToArray<CalendarWindow?>();
        foreach (var window in windows) Write(writer, entry, window, moments);
        return windows.Length;
    }

    static string OwnTexts(JsonElement entry) => entry.ValueKind switch
    {
        JsonValueKind.String => entry.GetString()!,
        JsonValueKind.Object => string.Join('\n', entry.EnumerateObject().Where(field => field.Value.ValueKind == JsonValueKind.String).Select(field => field.Value.GetString())),
        _ => "",
    };

    /// <summary>"$turn": "2/3" shows an entry in every third window, one after the entry with "1/3".</summary>
    static bool IsItsTurn(JsonElement entry, CalendarWindow window)
    {
        if (entry.ValueKind != JsonValueKind.Object || !entry.TryGetProperty("$turn", out var turn)) return true;
        return turn.GetString()?.Split('/') is [var place, var of] && int.TryParse(place, out var mine) && int.TryParse(of, out var all) && mine >= 1 && mine <= all
            ? window.Number % all == mine - 1
            : throw new FormatException("\"$turn\" is written \"1/3\"");
    }

    static void Write(Utf8JsonWriter writer, JsonElement value, CalendarWindow? window, DateTime[] moments)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Object:
                writer.WriteStartObject();
                foreach (var field in value.EnumerateObject().Where(field => !field.Name.StartsWith(Ours)))
                {
                    writer.WritePropertyName(field.Name);
                    Write(writer, field.Value, window, moments);
                }
                writer.WriteEndObject();
                break;
            case JsonValueKind.Array:
                writer.WriteStartArray();
                foreach (var entry in value.EnumerateArray())
                {
                    if (window == null) Write(writer, entry, moments);
                    else Write(writer, entry, window, moments);
                }
                writer.WriteEndArray();
                break;
            case JsonValueKind.String when window != null:
                writer.WriteStringValue(window.Fill(value.GetString()!, CultureInfo.InvariantCulture));
                break;
            default:
                value.WriteTo(writer);
                break;
        }
    }
}
