namespace CopperKettle.Backend;

using System.Text.Encodings.Web;
using System.Text.Json;

/// Reads what clients send without trusting its shape, and writes what they read.
static class JsonFields
{
    public static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static JsonDocument Parse(string? text)
    {
        try
        {
            var json = JsonDocument.Parse(text ?? "");
            return json.RootElement.ValueKind == JsonValueKind.Object ? json : throw Malformed();
        }
        catch (JsonException)
        {
            throw Malformed();
        }
    }

    /// "" when the client left it out.
    public static string Text(this JsonElement json, string name, int longest = 200)
    {
        if (!json.TryGetProperty(name, out var value)) return "";
        if (value.ValueKind != JsonValueKind.String) throw Malformed();
        try
        {
            var text = value.GetString()!;
            return text.Length <= longest ? text : throw Malformed();
        }
        catch (InvalidOperationException)
        {
            // Half a character.
            throw Malformed();
        }
    }

    /// 0 when it is left out or no whole number.
    public static int Whole(this JsonElement json, string name) =>
        json.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number) ? number : 0;

    /// As it stands in JSON, with its quotes.
    public static string Quote(string text) => JsonSerializer.Serialize(text, Plain);

    public static Refusal Malformed() => new(400, "bad request");
}
