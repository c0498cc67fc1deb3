namespace CopperKettle.Backend;

using System.Text.Encodings.Web;
using System.Text.Json;

/// <summary>Reads what clients send without trusting its shape, and writes what they read.</summary>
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

    /// <summary>"" when the client left it out.</summary>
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

    /// <summary>0 when it is left out or no whole number.</summary>
    public static int Whole(this JsonElement json, string name) =>
        json.TryGetProperty(name, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number) ? number : 0;

    /// <summary>As it stands in JSON, with its quotes.</summary>
    public static string Quote(string text) => JsonSerializer.Serialize(text, Plain);

    public static Refusal Malformed() => new(400, "bad request");
}
